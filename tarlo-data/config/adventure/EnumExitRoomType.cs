namespace TarloData;

/// <summary>How a room was left.</summary>
public static class EnumExitRoomType
{
    public const int none = 0;
    public const int win = 1;
    public const int low = 2;
    public const int quit = 3;
}
