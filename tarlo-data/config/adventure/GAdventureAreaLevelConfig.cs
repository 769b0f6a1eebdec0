namespace TarloData;

/// <summary>What an area of this level gives. "boss" stands for leader rooms, "elite" for rooms with an elite, "normal" for all others.</summary>
[Table(104, TableKind.Levels), Saved]
public partial class GAdventureAreaLevelConfig : BaseConfig
{
    public int level;
    /// <summary>Experience for the player after a won run.</summary>
    [AboveZero] public int advExp;
    /// <summary>Experience that the area needs for its next level.</summary>
    [AboveZero] public int areaExp;
    [Range] public int[] normalGold = [];
    [Range] public int[] eliteGold = [];
    [Range] public int[] bossGold = [];
    [Range] public int[] normalEssence = [];
    [Range] public int[] eliteEssence = [];
    [Range] public int[] bossEssence = [];
    [Range] public int[] normalStoneNormalPiece = [];
    [Range] public int[] eliteStoneNormalPiece = [];
    [Range] public int[] bossStoneNormalPiece = [];
    [Weight] public int[][] normalStone = [];
    [Weight] public int[][] eliteStone = [];
    [Weight] public int[][] bossStone = [];
    /// <summary>Eggs.</summary>
    [Weight] public int[][] normalSprite = [];
    [Weight] public int[][] eliteSprite = [];
    [Weight] public int[][] bossSprite = [];
    [Weight] public int[][] normalStoneRarePiece = [];
    [Weight] public int[][] eliteStoneRarePiece = [];
    [Weight] public int[][] bossStoneRarePiece = [];
}
