namespace TarloData;

[SysEventData(10050)]
public partial class EventPvpSendMsgData
{
    public int msgId;
    public string data = "";
    public int recvType = 1;
    public SList<string> recvPlayerIdList = new();
    [Kept] public ResultInfo result;
}
