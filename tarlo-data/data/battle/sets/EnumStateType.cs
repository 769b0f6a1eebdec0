namespace TarloData;

/// <summary>What can lie on a unit for some rounds. <see cref="names"/> has a line for each.</summary>
public static class EnumStateType
{
    public const int none = 0;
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

    /// <summary>As players read them, by their numbers.</summary>
    public static readonly string[] names = ["", "禁锢", "抑制", "虚弱", "沉默", "免疫禁锢", "免疫抑制", "免疫虚弱", "免疫沉默"];

    /// <summary>One more than the last.</summary>
    public static int size => names.Length;
}
