namespace TarloData;

/// <summary>A sprite that the player owns.</summary>
[JsonRecord]
public partial class SpriteData : BaseSaveData
{
    public int spriteCfgId;
    public SafeInt level = 1;
    public int promoteNum;
    /// <summary>1 (D) to 7 (SSS).</summary>
    public int rare = 1;
    public TalentData talentData = new();
    public SMap<int, AttributeItemData> mainAttrPackage = new();
    public SMap<int, AttributeItemData> secondAttrPackage = new();
    /// <summary>For each shape of the stone plate, the serial id of the stone in it; missing and −1 both mean an empty slot.</summary>
    public SMap<int, long> stoneDict = new();
    /// <summary>Nothing reads it: teams keep the rows of their sprites.</summary>
    public int row;
    /// <summary>The player hasn't looked at it yet.</summary>
    public bool newSprite = true;
    public uint spriteSeed;
    public uint spriteTalentRecreateSeed;
    public uint spritePromotionSeed;
    /// <summary>Its computed attributes may be kept under its serial id. Not so for an opponent's sprite.</summary>
    public bool isDySpriteDataCache = true;
    /// <summary>Its talents were re-rolled; below rarity S that goes only once.</summary>
    public bool isRecreate;
    /// <summary>A re-roll's talents that are paid for, until the player has chosen between them and the old ones.</summary>
    public TalentData? offeredTalents;
    /// <summary>Protected from release.</summary>
    public bool isLock;

    public string attr => "";
}
