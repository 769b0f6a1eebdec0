namespace TarloData;

/// <summary>What the sprite's detail board shows; never saved.</summary>
public class SpriteDetailData
{
    /// <summary>Of the player's own sprite; 0 in a battle.</summary>
    public long spriteSerialId;
    public int spriteCfgId;
    public int level;
    public int rare;
    public TalentData? talentData;
    /// <summary>By plate shape.</summary>
    public SMap<int, StoneData>? stoneDict;
    /// <summary>The shapes of the sprite's stone plate.</summary>
    public int[]? shapeArr;
    public AttributePackage? itemPackage;
    /// <summary>What a run has left of its life, and a battle of its vitality; null outside.</summary>
    public float? lifeLeft, vitalityLeft;
    /// <summary>One of <see cref="EnumSpriteDetailOpenType"/>.</summary>
    public int openType;
    public int enemyType;
}
