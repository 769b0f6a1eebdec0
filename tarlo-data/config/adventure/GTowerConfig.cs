namespace TarloData;

/// <summary>A floor of the tower.</summary>
[Table(143), Saved]
public partial class GTowerConfig : BaseConfig
{
    public int key;
    [Reward] public int[][] rewardArr = [];
    /// <summary>Battles of the floor; each takes three other species.</summary>
    [AboveZero] public int roomNum;
    /// <summary>Trained sprites that the player is advised to have.</summary>
    public int spriteNum;
    [RowOf<GSpriteInfoConfig>] public int[] spriteArr = [];
    [AboveZero] public int spriteLevel;
    /// <summary>The level that areas may reach once the floor is won; 0 changes nothing.</summary>
    public int maxAreaLevel;
}
