namespace TarloData;

/// <summary>The current room's state changes.</summary>
[SysEventData(10098)]
public partial class EventRefreshRoomData
{
    public int state;
    public int mode;
}
