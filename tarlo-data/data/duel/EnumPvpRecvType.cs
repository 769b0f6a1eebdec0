namespace TarloData;

/// <summary>Whom a message in a room is for.</summary>
public static class EnumPvpRecvType
{
    public const int roomAll = 1;
    public const int roomOthers = 2;
    public const int roomSome = 3;
}
