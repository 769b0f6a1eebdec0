namespace TarloData;

/// <summary>The team leaves a room with an outcome. Nothing sends it.</summary>
[SysEventData(10041)]
public partial class EventExitRoomData
{
    public int exitType;
}
