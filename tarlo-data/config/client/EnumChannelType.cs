namespace TarloData;

/// <summary>Where the game is sold.</summary>
public static class EnumChannelType
{
    public const int overseas = 1;
    public const int dev = 2;
}
