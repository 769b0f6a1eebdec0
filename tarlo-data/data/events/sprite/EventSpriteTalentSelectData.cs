namespace TarloData;

/// <summary>A talent was chosen on the talent page.</summary>
[SysEventData(10015)]
public partial class EventSpriteTalentSelectData
{
    public TalentData? talentData;
    public long selectTalentSerialId;
}
