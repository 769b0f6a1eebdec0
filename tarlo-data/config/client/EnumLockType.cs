namespace TarloData;

/// <summary>What opens a function of the game.</summary>
public static class EnumLockType
{
    public const int adventureLevel = 1;
}
