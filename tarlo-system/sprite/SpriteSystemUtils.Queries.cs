namespace TarloSystem;

// What screens ask about sprites.
public static partial class SpriteSystemUtils
{
    private const int _listItems = 30;

    /// <summary>The game may have ended before the player chose between old and new talents.</summary>
    public static SpriteData? getSpriteWithOfferedTalents() => GPlayer.data.sprite.spriteData.FirstOrDefault(static sprite => sprite.offeredTalents != null);

    public static SpriteDetailData buildSpriteDetailData(SpriteData sprite) => new()
    {
        spriteSerialId = sprite.serialID,
        spriteCfgId = sprite.spriteCfgId,
        level = sprite.level,
        rare = sprite.rare,
        talentData = sprite.talentData,
        stoneDict = getStoneDataDict(sprite),
        shapeArr = GSpriteInfoConfig.getG(sprite.spriteCfgId)?.stoneShape,
        itemPackage = createPlayerAttriutePackageData(sprite),
        openType = EnumSpriteDetailOpenType.spriteInfo,
    };

    public static SpriteDetailData buildSpriteDetailData(AdventureSpriteData sprite)
    {
        var package = new AttributePackage();
        add(package, sprite.attrPacks);
        return new SpriteDetailData
        {
            spriteCfgId = sprite.spriteCfgId,
            level = sprite.spriteLevel,
            rare = sprite.spriteRare,
            talentData = sprite.talentData,
            stoneDict = sprite.stoneDict,
            shapeArr = GSpriteInfoConfig.getG(sprite.spriteCfgId)?.stoneShape,
            itemPackage = package,
            lifeLeft = sprite.hp,
            openType = sprite.enemyType != 0 ? EnumSpriteDetailOpenType.battleEnemy : EnumSpriteDetailOpenType.battleOwn,
            enemyType = sprite.enemyType,
        };
    }

    public static SpriteDetailData buildSpriteDetailData(DYBattleUnitData unit, int mode) => new()
    {
        spriteCfgId = unit.cfgID,
        level = unit.level,
        rare = unit.rare,
        talentData = unit.talentData,
        stoneDict = unit.stoneDict,
        shapeArr = GSpriteInfoConfig.getG(unit.cfgID)?.stoneShape,
        itemPackage = unit.attrPackage.clone(),
        lifeLeft = unit.hp,
        vitalityLeft = unit.vit,
        openType = unit.faction == EnumUnitFaction.player ? EnumSpriteDetailOpenType.battleOwn
            : mode == EnumBattleModeType.pvp ? EnumSpriteDetailOpenType.battlePvpEnemy : EnumSpriteDetailOpenType.battleEnemy,
        enemyType = unit.enemyType,
    };

    /// <summary>The sprite's stones by slot; null for an empty one.</summary>
    public static SMap<int, StoneData> getStoneDataDict(SpriteData sprite)
    {
        var stones = new SMap<int, StoneData>();
        sprite.stoneDict.forEach((shape, id) => stones.put(shape, BagSystemUtils.getStoneDataBySerialId(id)!));
        return stones;
    }

    public static bool isNewSpriteInBag()
    {
        foreach (SpriteData sprite in save.spriteData)
            if (sprite.newSprite)
                return true;
        return false;
    }

    /// <summary>The badge: the selected sprite may rise, and the player can pay.</summary>
    public static bool isSelectedSpriteUpgrade()
    {
        if (getSelectedSprite() is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config
            || GSpriteLevelUpConfig.getG(sprite.level) is not { } row || sprite.level >= UserSystemUtils.getSpriteUpgradeLevelLimit())
            return false;
        return getSpriteUpgradeRes(config, row).All(ResUtils.isPayable);
    }

    public static bool isOwnSprite(int spriteId)
    {
        foreach (SpriteData sprite in save.spriteData)
            if (sprite.spriteCfgId == spriteId)
                return true;
        return false;
    }

    public static int getSpriteCount() => save.spriteSerialIdList.size();

    public static int getSpriteListItemNum() => _listItems;

    /// <summary>Whether more sprites find room; if not, the screens tell the player.</summary>
    public static bool checkSpriteSpaceEnough(int more = 1)
    {
        if (getSpriteCount() + more <= UserSystemUtils.getSpriteSpaceLimit())
            return true;
        EventSpriteSpaceNotEnoughData.create().dispatch();
        return false;
    }

    public static SList<int> getSpriteSkillList(int[] skillArr)
    {
        var skills = new SList<int>();
        skills.addArr(skillArr);
        skills.sort((a, b) => (GBattleSkillConfig.getG(a)?.skillsort ?? 0) - (GBattleSkillConfig.getG(b)?.skillsort ?? 0));
        return skills;
    }

    public static int getMaxSpriteLevel() => GSpriteLevelUpConfig.getMaxLevel();

    public static int getNextSpriteLevel(int level) => level >= getMaxSpriteLevel() ? level : level + 1;

    public static string getSpriteQualityDesc(int num) => num switch
    {
        GRareType.C => "C",
        GRareType.B => "B",
        GRareType.A => "A",
        GRareType.S => "S",
        GRareType.SS => "SS",
        _ => "D",
    };
}
