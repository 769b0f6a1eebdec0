namespace TarloData;

/// <summary>The player has chosen after a re-roll.</summary>
[SysEventData(10144)]
public partial class EventSpriteTalentRecreateFinishData
{
    public long spriteSerialId;
    /// <summary>The set that the sprite has from now on: the new one, or still the old one.</summary>
    public TalentData? newTalentData;
}
