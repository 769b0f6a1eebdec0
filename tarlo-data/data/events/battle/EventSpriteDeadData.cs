namespace TarloData;

/// <summary>Units died.</summary>
[SysEventData(10020)]
public partial class EventSpriteDeadData
{
    public SList<long>? deadSerialIDs;
    public SList<long>? aliveSerialIDs;
    [Kept] public bool needRefreshCoor;
    public int duration;
}
