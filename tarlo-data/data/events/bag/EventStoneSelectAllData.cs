namespace TarloData;

/// <summary>The split selection's quality threshold changed.</summary>
[SysEventData(10128)]
public partial class EventStoneSelectAllData
{
    public int selectAllColor;
}
