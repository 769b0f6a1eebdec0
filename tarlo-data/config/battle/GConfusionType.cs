namespace TarloData;

/// <summary>Kinds of spatial confusion; no rule uses them.</summary>
public static class GConfusionType
{
    public const int ElementExplosion = 1;
    public const int ElementImmunity = 2;
    public const int ElementDisorder = 3;
    public const int SpaceWarp = 4;
    public const int TimeWarp = 5;

    public static int size = 6;
}
