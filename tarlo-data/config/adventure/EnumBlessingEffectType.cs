namespace TarloData;

/// <summary>What a blessing does.</summary>
public static class EnumBlessingEffectType
{
    public const int cure = 1;
    public const int attr = 2;
}
