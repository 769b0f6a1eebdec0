namespace TarloEngine;

/// <summary>What a packet of the plain datagram form is.</summary>
public static class UDPCommandType
{
    public const int Pack = 1;
    public const int RequestPack = 2;
    public const int Error = 3;
    public const int Close = 4;
    public const int Connect = 5;
    public const int ConnectSuccess = 6;
}
