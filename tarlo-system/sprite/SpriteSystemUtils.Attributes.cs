namespace TarloSystem;

// The attribute values of an owned sprite.
public static partial class SpriteSystemUtils
{
    /// <summary>A talent that acts in battle as an ability, not as an attribute.</summary>
    private const int _specialTalent = 2, _sane = 200;

    private const int _promotionLevel = EnumConfigBool.TRUE;

    /// <summary>The main values at level 1.</summary>
    public static SMap<int, AttributeItemData> getSpriteInitMainAttr(SpriteData sprite, GSpriteInfoConfig config)
    {
        float rate = GRareTypeConfig.getG(sprite.rare)?.spriteBaseRate ?? 1;
        var attributes = new SMap<int, AttributeItemData>();
        put(attributes, GAttributeType.Hp, rate * config.hp);
        put(attributes, GAttributeType.Vit, rate * config.hp);
        put(attributes, GAttributeType.Atk, rate * config.atk);
        return attributes;
    }

    public static SMap<int, AttributeItemData> getSpriteSecondAttr(SpriteData sprite, GSpriteInfoConfig config) => getSecondAttr(config);

    private static SMap<int, AttributeItemData> getSecondAttr(GSpriteInfoConfig config)
    {
        var attributes = new SMap<int, AttributeItemData>();
        put(attributes, GAttributeType.Speed, config.speed);
        put(attributes, GAttributeType.Hit, config.hit);
        put(attributes, GAttributeType.Crit, config.crit);
        put(attributes, GAttributeType.Def, config.def);
        put(attributes, GAttributeType.Dodge, config.dodge);
        put(attributes, GAttributeType.Toughness, config.toughness);
        return attributes;
    }

    private static void put(SMap<int, AttributeItemData> attributes, int type, float value) =>
        attributes.put(type, new AttributeItemData { tag = type, srcValue = value });

    /// <summary>The values at the sprite's level, without talents and stones.</summary>
    public static SpriteAttrData calcSpriteAttrData(SpriteData? sprite)
    {
        var result = new SpriteAttrData();
        if (sprite == null || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return result;
        result.mainAttrPackage = getSpriteInitMainAttr(sprite, config);
        result.secondAttrPackage = getSpriteSecondAttr(sprite, config);
        float growth = GRareTypeConfig.getG(sprite.rare)?.spriteGrowRate ?? 1;
        float hp = 0, atk = 0;
        // A save or a text from elsewhere may hold any number.
        int top = sprite.level > _sane ? Math.Min(sprite.level, SpriteLevels.highest) : sprite.level;
        for (int level = 1; level < top; level++)
        {
            // Beyond its last row a kind grows by that row, whatever the rarity.
            float[]? row = config.attributeUp.FirstOrDefault(row => row[0] >= level);
            float rate = row == null ? 1 : growth;
            row ??= config.attributeUp[^1];
            hp += rate * row[1];
            atk += rate * row[2];
            if (GSpriteLevelUpConfig.getG(level)?.isPromote == _promotionLevel)
                promote(result, config);
        }
        result.mainAttrPackage.get(GAttributeType.Hp)!.srcValue += hp;
        result.mainAttrPackage.get(GAttributeType.Vit)!.srcValue += hp;
        result.mainAttrPackage.get(GAttributeType.Atk)!.srcValue += atk;
        return result;
    }

    /// <summary>Each promotion level adds the next row; past the last, that one again.</summary>
    private static void promote(SpriteAttrData attributes, GSpriteInfoConfig config)
    {
        if (config.secondaryAttributeUp.Length == 0)
            return;
        int index = Math.Min(attributes.promotionNum, config.secondaryAttributeUp.Length - 1);
        float[] row = config.secondaryAttributeUp[index];
        if (attributes.secondAttrPackage.get((int)row[0]) is { } attribute)
            attribute.srcValue += row[1];
        attributes.promotionNum = index + 1;
    }

    /// <summary>The sprite's kept values; computed at the first call and after each change. An opponent's sprite keeps none.</summary>
    public static DYSpriteData getDySpriteData(SpriteData sprite)
    {
        DYSpriteData record = sprite.isDySpriteDataCache ? DYSpriteData.serialData(sprite.serialID) : DYSpriteData.create();
        fill(record, sprite);
        return record;
    }

    public static DYSpriteData getDySpriteData(long serialId)
    {
        DYSpriteData record = DYSpriteData.serialData(serialId);
        if (getSpriteDataBySerialId(serialId) is { } sprite)
            fill(record, sprite);
        return record;
    }

    private static void fill(DYSpriteData record, SpriteData sprite)
    {
        if (record.attrData.mainAttrPackage.isEmpty() || record.attrData.secondAttrPackage.isEmpty())
            record.attrData = calcSpriteAttrData(sprite);
    }

    /// <summary>What the talents add. Of two on one attribute the later counts.</summary>
    public static SMap<int, AttributeItemData> getSpriteTalentTotalSecondAttr(SpriteData sprite)
    {
        var attributes = new SMap<int, AttributeItemData>();
        foreach (long id in sprite.talentData.talentSerialIdList)
            if (sprite.talentData.talentDict.get(id) is { } talent && getTalentAttribute(talent) is { } row)
                put(attributes, (int)row[0], row[1]);
        return attributes;
    }

    /// <summary>[attribute, amount] of a talent that isn't an ability.</summary>
    private static float[]? getTalentAttribute(TalentInfoData talent) =>
        !isSpecialTalent(talent) && GSpriteTalentLevelConfig.getG(getSpriteTalentLevelId(talent.cfgId, talent.level)) is { paramArr: { Length: 2 } row } ? row : null;

    public static bool isSpecialTalent(TalentInfoData talent) => GSpriteTalentConfig.getG(talent.cfgId)?.type == _specialTalent;

    /// <summary>Everything that an owned sprite has: its own values, talents and stones.</summary>
    public static AttributePackage createPlayerAttriutePackageData(SpriteData sprite)
    {
        SpriteAttrData own = getDySpriteData(sprite).attrData;
        var package = new AttributePackage();
        add(package, own.mainAttrPackage);
        add(package, own.secondAttrPackage);
        add(package, getSpriteTalentTotalSecondAttr(sprite));
        foreach (long id in sprite.stoneDict)
        {
            if (BagSystemUtils.getStoneDataBySerialId(id) is not { } stone)
                continue;
            if (stone.mainAttribute != null)
                package.addAttribute(stone.mainAttribute.tag, stone.mainAttribute.srcValue);
            add(package, stone.secondAttrPackage);
        }
        return package;
    }

    private static void add(AttributePackage package, SMap<int, AttributeItemData>? attributes)
    {
        if (attributes != null)
            foreach (AttributeItemData attribute in attributes)
                package.addAttribute(attribute.tag, attribute.srcValue);
    }

    /// <summary>By how much life and attack grow at a level.</summary>
    public static (float hp, float atk) getSpriteAttrUpVal(GSpriteInfoConfig config, int level)
    {
        float[]? row = config.attributeUp.FirstOrDefault(row => row[0] >= level);
        return row == null ? (0, 0) : (row[1], row[2]);
    }

    /// <summary>The growth rows up to the one that covers the level.</summary>
    public static float[][]? getSpriteAttr(int spriteId, int level) => GSpriteInfoConfig.getG(spriteId) is { } config ? getSpriteAttr(config, level) : null;

    public static float[][] getSpriteAttr(GSpriteInfoConfig config, int level)
    {
        int index = Array.FindIndex(config.attributeUp, row => row[0] >= level);
        return index == -1 ? config.attributeUp : config.attributeUp[..(index + 1)];
    }

    public static string getSpriteAttrValDesc(AttributePackage package, int attrType)
    {
        if (GAttributeConfig.getG(attrType) is not { } config)
            return "";
        return config.showFormat == "%" ? CommonUtils.toPercent(package[attrType]) : ((int)MathF.Floor(package[attrType])).ToString();
    }
}
