namespace TarloData;

/// <summary>The copy of a sprite, or a monster, that fights.</summary>
[JsonRecord]
public partial class AdventureSpriteData : BaseSaveData
{
    public int spriteCfgId;
    public int spriteLevel;
    public int spriteRare;
    /// <summary>The sprite's id in its owner's save; a monster has one of its own.</summary>
    public long spriteSerialID;
    /// <summary>The id that names the unit alike on both sides of a duel.</summary>
    public long vimSaveSerialID;
    /// <summary>A monster's <c>GEnemyType</c>; 0 for a player's sprite.</summary>
    public int enemyType;
    public int initRow;
    public int initCol;
    public int row;
    public int col;
    /// <summary>Values by attribute type.</summary>
    public SMap<int, AttributeItemData> attrPacks = new();
    /// <summary>Copies of the talents that are abilities, by talent serial id.</summary>
    public SMap<long, TalentInfoData> specialTalentDict = new();
    public int[]? skillCfgIDList;
    public float maxHp;
    public float hp;
    public int element;
    public SList<int> stoneAbilityIdList = new();
    /// <summary>By plate shape.</summary>
    public SMap<int, StoneData> stoneDict = new();
    /// <summary>The sprite's own object until the save has been loaded again, then an equal one.</summary>
    public TalentData talentData = new();
}
