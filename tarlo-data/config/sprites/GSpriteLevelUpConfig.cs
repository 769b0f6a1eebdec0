namespace TarloData;

/// <summary>The step of a sprite from this level to the next, and the strength of a monster of this level.</summary>
[Table(127, TableKind.Levels), Saved]
public partial class GSpriteLevelUpConfig : BaseConfig
{
    public int level;
    /// <summary>1: the step is a promotion.</summary>
    [Within(0, 1)] public int isPromote;
    public int gold;
    public int essence;
    public int anima;
    /// <summary>Multiplies a monster's life, vitality and attack.</summary>
    [AboveZero] public float mainAttributeRate;
    /// <summary>How many random bonuses a monster gets on its secondary attributes.</summary>
    public float secondAttributeRandCount;
}
