namespace TarloData;

/// <summary>Functions that open in the course of the game.</summary>
public static class GLockType
{
    public const int Dispatch = 1;
    public const int Shop = 2;
    public const int Tower = 3;
    public const int Confusion = 4;
    public const int Invitation = 5;
    public const int Sign = 6;
    public const int Achievement = 7;
    public const int Mail = 8;
    public const int Turntable = 9;
    public const int Token = 10;
    public const int Island = 11;

    public static int size = 12;
}
