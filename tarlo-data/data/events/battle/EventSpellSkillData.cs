using Battle;

namespace TarloData;

/// <summary>A skill hit on one target. Nothing sends it.</summary>
[SysEventData(10082)]
public partial class EventSpellSkillData
{
    [Kept] public int skillEffectType;
    public DPHResultData? dphResult;
    public long casterSerialID;
    public long targetSerialID;
    public SList<int> specialEffectList = new();
}
