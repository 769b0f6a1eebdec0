namespace TarloData;

/// <summary>The player accepts a re-roll proposal.</summary>
[SysEventData(10144)]
public partial class EventSpriteTalentRecreateFinishData
{
    public long spriteSerialId;
    public TalentData? newTalentData;
}
