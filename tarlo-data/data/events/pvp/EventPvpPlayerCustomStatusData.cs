namespace TarloData;

/// <summary>A player's status was told to the room. Nothing sends it.</summary>
[SysEventData(10086)]
public partial class EventPvpPlayerCustomStatusData
{
    public int status;
    public ResultInfo result;
}
