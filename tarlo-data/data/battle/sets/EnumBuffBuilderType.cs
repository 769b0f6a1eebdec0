namespace TarloData;

/// <summary>What a buff came from.</summary>
public static class EnumBuffBuilderType
{
    public const int none = 0;
    public const int skill = 1;
    public const int ability = 2;
}
