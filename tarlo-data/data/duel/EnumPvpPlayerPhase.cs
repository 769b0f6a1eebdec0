namespace TarloData;

/// <summary>How far a player has come on the way into a duel.</summary>
public static class EnumPvpPlayerPhase
{
    public const int spriteSelect = 1;
    public const int ready = 2;
    public const int readyOver = 3;
    public const int spriteDataSync = 4;
    public const int enterGame = 5;
    public const int game = 6;
}
