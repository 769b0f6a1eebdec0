namespace TarloData;

/// <summary>A talent was chosen on the talent page. Nothing sends it.</summary>
[SysEventData(10015)]
public partial class EventSpriteTalentSelectData
{
    public TalentData? talentData;
    public long selectTalentSerialId;
}
