namespace TarloData;

/// <summary>A message to players in the room. Nothing sends it.</summary>
[SysEventData(10050)]
public partial class EventPvpSendMsgData
{
    public int msgId;
    public string data = "";
    public int recvType = 1;
    public SList<string> recvPlayerIdList = new();
    [Kept] public ResultInfo result;
}
