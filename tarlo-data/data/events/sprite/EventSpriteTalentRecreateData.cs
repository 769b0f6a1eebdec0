namespace TarloData;

/// <summary>Asks to re-roll a sprite's talents.</summary>
[SysEventData(10106)]
public partial class EventSpriteTalentRecreateData
{
    public long spriteSerialId;
    [Answer] public TalentData? newTalentData;
}
