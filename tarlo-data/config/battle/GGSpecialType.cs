namespace TarloData;

/// <summary>Special moves of skills.</summary>
public static class GGSpecialType
{
    public const int RemoveBuff = 1;
    public const int RemoveDebuff = 2;
    public const int Backward = 3;
    public const int Forward = 4;
    public const int BeatBack = 5;
    public const int BeatForward = 6;
    public const int CleanUp = 7;
    public const int Penetrate = 8;
    public const int Terminat = 9;
    public const int Rescue = 10;

    public static int size = 11;
}
