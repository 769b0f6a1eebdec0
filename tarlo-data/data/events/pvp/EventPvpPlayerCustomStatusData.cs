namespace TarloData;

[SysEventData(10086)]
public partial class EventPvpPlayerCustomStatusData
{
    public int status;
    public ResultInfo result;
}
