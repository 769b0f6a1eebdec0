namespace TarloData;

/// <summary>A stone at one level. The arrays have a row for each quality, whose first value is unused.</summary>
[Table(133, TableKind.Levels), Saved]
public partial class GStoneLevelConfig : BaseConfig
{
    public int level;
    /// <summary>Main attribute of the shapes that raise attack.</summary>
    [AboveZero] public int atk;
    /// <summary>Main attribute of the others.</summary>
    [AboveZero] public int hp;
    /// <summary>What the next level costs: [-, gold].</summary>
    [Count(5)] public int[][] enhanceGold = [];
    /// <summary>What it costs besides: [-, normal, rare, best pieces].</summary>
    [Count(5)] public int[][] enhancePieceNum = [];
    /// <summary>What a split yields: [-, normal, rare, best pieces].</summary>
    [Count(5)] public int[][] splitPieceNum = [];
}
