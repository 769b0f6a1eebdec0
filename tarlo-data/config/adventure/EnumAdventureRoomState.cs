namespace TarloData;

/// <summary>States of an adventure room.</summary>
public static class EnumAdventureRoomState
{
    public const int none = 0;
    public const int notpass = 2;
    public const int pass = 1;
}
