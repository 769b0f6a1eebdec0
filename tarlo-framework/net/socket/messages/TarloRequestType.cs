namespace TarloEngine;

/// <summary>The ids of the messages by which two ends keep their connection. They carry no number and are never sent again.</summary>
public static class TarloRequestType
{
    public const int off = 40;
    public const int Ping = 40;
    public const int RePing = 41;
    public const int SocketConnectSuccess = 42;
    public const int SocketReconnect = 43;
    public const int SocketReconnectSuccess = 44;
    public const int AckPing = 45;
    public const int SocketReconnectFailed = 46;
    public const int SocketClose = 47;
    /// <summary>One past the last.</summary>
    public const int count = 48;
}

/// <summary>The same ids in the other direction.</summary>
public static class TarloResponseType
{
    public const int off = TarloRequestType.off;
    public const int Ping = TarloRequestType.Ping;
    public const int RePing = TarloRequestType.RePing;
    public const int SocketConnectSuccess = TarloRequestType.SocketConnectSuccess;
    public const int SocketReconnect = TarloRequestType.SocketReconnect;
    public const int SocketReconnectSuccess = TarloRequestType.SocketReconnectSuccess;
    public const int AckPing = TarloRequestType.AckPing;
    public const int SocketReconnectFailed = TarloRequestType.SocketReconnectFailed;
    public const int SocketClose = TarloRequestType.SocketClose;
    public const int count = TarloRequestType.count;
}
