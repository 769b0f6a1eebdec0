namespace TarloData;

/// <summary>Kinds of cards on the tower's placement grid.</summary>
public static class EnumCardState
{
    public const int none = 0;
    public const int monster = 1;
    public const int playerDone = 2;
    public const int playerSelect = 3;
}
