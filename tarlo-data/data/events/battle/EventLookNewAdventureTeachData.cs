namespace TarloData;

/// <summary>The player looks at a teaching.</summary>
[SysEventData(10124)]
public partial class EventLookNewAdventureTeachData
{
    public int teachId;
}
