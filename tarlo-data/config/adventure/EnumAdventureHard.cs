namespace TarloData;

/// <summary>Difficulties of a place; 0 is the ordinary one.</summary>
public static class EnumAdventureHard
{
    public const int hard0 = 0;
    public const int hard1 = 1;
    public const int hard2 = 2;
    public const int hard3 = 3;
}
