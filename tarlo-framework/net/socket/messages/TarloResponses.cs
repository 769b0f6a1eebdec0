namespace TarloEngine;

/// <summary>Base of what a server sends to keep a connection.</summary>
public abstract class TarloResponse : BaseResponse;

[Data(TarloResponseType.Ping)]
public partial class PingResponse : TarloResponse
{
    public int index;

    protected override void execute() => Ctrl.errorLog("客户端不该受到ping消息");
}

[Data(TarloResponseType.RePing)]
public partial class RePingResponse : TarloResponse
{
    public int index;

    protected override void execute() => socket?.onRePing(index);
}

[Data(TarloResponseType.SocketConnectSuccess)]
public partial class SocketConnectSuccessResponse : TarloResponse
{
    public int id;
    public int token;

    protected override void execute() => socket?.setReceiveInfo(id, token);
}

[Data(TarloResponseType.SocketReconnect)]
public partial class SocketReconnectResponse : TarloResponse
{
    public int socketID;
    public int token;
    public int lastReceiveIndex;

    protected override void execute() => Ctrl.errorLog("客户端不该受到SocketReconnect消息");
}

[Data(TarloResponseType.SocketReconnectSuccess)]
public partial class SocketReconnectSuccessResponse : TarloResponse
{
    /// <summary>The number of the next message that the server expects.</summary>
    public int lastReceiveIndex;

    protected override void execute() => socket?.onReconnectSuccess(lastReceiveIndex);
}

[Data(TarloResponseType.AckPing)]
public partial class AckPingResponse : TarloResponse
{
    public int index;
}

[Data(TarloResponseType.SocketReconnectFailed)]
public partial class SocketReconnectFailedResponse : TarloResponse
{
    protected override void execute() => socket?.onReconnectFailed();
}

/// <summary>The server is about to close for good.</summary>
[Data(TarloResponseType.SocketClose)]
public partial class SocketCloseResponse : TarloResponse
{
    protected override void execute() => socket?.setOpenReconnect(false);
}
