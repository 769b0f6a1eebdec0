namespace TarloData;

/// <summary>Kinds of buffs.</summary>
public static class EnumBuffType
{
    public const int none = 0;
    public const int buff = 1;
    public const int debuff = 2;
    /// <summary>
    /// Counts none too, so an array of this size can be indexed by kind.
    /// </summary>
    public const int Length = 3;
}
