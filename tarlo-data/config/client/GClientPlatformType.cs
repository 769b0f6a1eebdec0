namespace TarloData;

/// <summary>Systems that the game runs on.</summary>
public static class GClientPlatformType
{
    public const int Windows = 1;
    public const int Mac = 2;
    public const int Android = 3;
    public const int Ios = 4;

    public static int size = 0;
}
