namespace TarloData;

[JsonRecord]
public partial class AdventureAreaData : BaseSaveData
{
    public int areaId;
    public SafeInt exp;
    public SafeInt level;
    /// <summary>Species met here.</summary>
    public SList<int> advSpriteIdList = null!;
    /// <summary>Stones found here.</summary>
    public SList<int> advStoneIdList = null!;
    /// <summary>What the player wished for comes more often; 0 for no wish.</summary>
    public int hopeSpriteId;
    public int hopeStoneId;
}
