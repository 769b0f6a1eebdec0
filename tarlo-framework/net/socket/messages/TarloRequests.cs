namespace TarloEngine;

/// <summary>Base of what the framework itself sends to keep a connection.</summary>
public abstract class TarloRequest : BaseRequest;

/// <summary>Asks for a sign of life.</summary>
[Data(TarloRequestType.Ping)]
public partial class PingRequest : TarloRequest
{
    public int index;
}

[Data(TarloRequestType.RePing)]
public partial class RePingRequest : TarloRequest
{
    public int index;
}

/// <summary>Tells the other end by which id and token it may come back.</summary>
[Data(TarloRequestType.SocketConnectSuccess)]
public partial class SocketConnectSuccessRequest : TarloRequest
{
    public int id;
    public int token;
}

/// <summary>Asks to go on after a broken connection.</summary>
[Data(TarloRequestType.SocketReconnect)]
public partial class SocketReconnectRequest : TarloRequest
{
    public int socketID;
    public int token;
    /// <summary>The number of the next message that this end expects.</summary>
    public int lastReceiveIndex;
}

[Data(TarloRequestType.SocketReconnectSuccess)]
public partial class SocketReconnectSuccessRequest : TarloRequest
{
    public int lastReceiveIndex;
}

/// <summary>Lets the other end measure its side of the way.</summary>
[Data(TarloRequestType.AckPing)]
public partial class AckPingRequest : TarloRequest
{
    public int index;
}

[Data(TarloRequestType.SocketReconnectFailed)]
public partial class SocketReconnectFailedRequest : TarloRequest;

/// <summary>Says goodbye: nobody needs to wait for this end.</summary>
[Data(TarloRequestType.SocketClose)]
public partial class SocketCloseRequest : TarloRequest;
