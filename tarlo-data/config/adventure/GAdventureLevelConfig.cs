namespace TarloData;

/// <summary>An adventure level of the player and what it allows.</summary>
[Table(106, TableKind.Levels), Saved]
public partial class GAdventureLevelConfig : BaseConfig
{
    public int level;
    /// <summary>Experience that a won run gives its area.</summary>
    [AboveZero] public int areaExp;
    /// <summary>Experience that the next level needs.</summary>
    [AboveZero] public int advExp;
    /// <summary>Gold for a video.</summary>
    [AboveZero] public int moreGold;
    [AboveZero] public int maxSpriteLevel;
    [AboveZero] public int maxSpriteSpace;
    [AboveZero] public int maxEnhanceLevel;
    [AboveZero] public int minDispatchLevel;
    /// <summary>How much a sign-in gives of each thing: [type, id, amount].</summary>
    [Reward] public int[][] signResNumArr = [];
    [Unread] public int[][] rouletteResNumArr = [];
    [Unread] public int[][] tokenResNumArr = [];
}
