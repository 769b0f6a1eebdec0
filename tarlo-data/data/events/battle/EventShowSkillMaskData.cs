namespace TarloData;

/// <summary>Darken the field except for a skill's targets, or lift the darkening.</summary>
[SysEventData(10085)]
public partial class EventShowSkillMaskData
{
    public bool enable;
    public SList<long>? targetSerialIDs;
}
