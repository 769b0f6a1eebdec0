namespace TarloData;

/// <summary>Abnormal states, then the immunities to them in the same order.</summary>
public static class EnumStateType
{
    /// <summary>Can't move or be moved.</summary>
    public const int imprison = 1;
    /// <summary>Keeps its element.</summary>
    public const int restrain = 2;
    /// <summary>Can't be healed.</summary>
    public const int weak = 3;
    /// <summary>Can't cast skills that never rest.</summary>
    public const int silence = 4;
    public const int immuneImprison = 5;
    public const int immuneRestrain = 6;
    public const int immuneWeak = 7;
    public const int immuneSilence = 8;
}
