namespace TarloData;

/// <summary>Kinds of monsters.</summary>
public static class GEnemyType
{
    public const int Normal = 1;
    public const int Elite = 2;
    public const int Leader = 3;
    public const int Box = 4;

    public static int size = 5;
}
