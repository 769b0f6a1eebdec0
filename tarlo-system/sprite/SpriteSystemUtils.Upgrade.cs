namespace TarloSystem;

// Levels and break-throughs.
public static partial class SpriteSystemUtils
{
    /// <summary>The price of one level.</summary>
    public static SList<ResData> getSpriteUpgradeRes(GSpriteInfoConfig config, GSpriteLevelUpConfig row)
    {
        var costs = new SList<ResData>();
        costs.addCost(EnumResId.gold, row.gold);
        costs.addCost(config.levelUpElement, row.essence);
        costs.addCost(config.promoteAnima, row.anima);
        return costs;
    }

    /// <summary>Raises a sprite by a level; the price is paid already.</summary>
    public static void onSpriteUpgrade(long spriteSerialId, bool promote)
    {
        if (getSpriteDataBySerialId(spriteSerialId) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        dropAttributes(spriteSerialId);
        sprite.level++;
        AchievementSystemUtils.updateAchievement(GAchievementType.SpriteUpgrade, [1]);
        if (promote)
            AchievementSystemUtils.updateAchievement(GAchievementType.SpritePromotion, [1]);
        BISpriteUpgradeData.create(config.name, GRareTypeConfig.getG(sprite.rare)?.name ?? "", sprite.level).sendAndDispose();
    }

    /// <summary>Lets the sprite's attributes be computed anew.</summary>
    private static void dropAttributes(long spriteSerialId) => DYSpriteData.serialData(spriteSerialId).attrData = new SpriteAttrData();

    /// <summary>Raises a talent by a level; the price is paid already.</summary>
    public static void onSpriteTalentPromote(SpriteData sprite, TalentInfoData talent)
    {
        talent.level++;
        sprite.talentData.promoteNum++;
        AchievementSystemUtils.updateAchievement(GAchievementType.TalentBreach, [1]);
        BISpriteBreachData.create(GSpriteInfoConfig.getG(sprite.spriteCfgId)?.name ?? "", sprite.rare, sprite.talentData.promoteNum).sendAndDispose();
    }
}
