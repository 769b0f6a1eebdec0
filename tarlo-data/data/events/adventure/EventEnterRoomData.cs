namespace TarloData;

/// <summary>The team enters the run's current room.</summary>
[SysEventData(10081)]
public partial class EventEnterRoomData
{
    public bool isFromInit;
}
