namespace TarloSystem;

// Hearts buy a draw for another rarity.
public static partial class SpriteSystemUtils
{
    public static void spritePromotion(long spriteSerialId)
    {
        if (getSpriteDataBySerialId(spriteSerialId) is not { } sprite || GRareTypeConfig.getG(sprite.rare) is not { heartNum: > 0 } oldRare
            || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config || !tryPay(EnumResId.spriteHeart, oldRare.heartNum))
            return;
        SList<GRareTypeConfig> candidates = getCanPromotionRareTypeList();
        int[] weights = Array.ConvertAll(candidates.toArray(), row => CommonUtils.toHundredths(row.heartRate));
        GRareTypeConfig newRare = candidates[CommonUtils.gRandomWeight(weights, ref sprite.spritePromotionSeed)];
        sprite.rare = newRare.id;
        dropAttributes(spriteSerialId);
        if (!addTalents(sprite, config, newRare.talentNum))
            return;
        if (newRare.talentNum is 5 or 6)
            AchievementSystemUtils.updateAchievement(newRare.talentNum == 6 ? GAchievementType.SpriteClassSS : GAchievementType.SpriteClassS, [1]);
        AchievementSystemUtils.updateAchievement(GAchievementType.SpriteEvolution, [1]);
        BISpriteEvolutionData.create(config.name, oldRare.id, newRare.id).sendAndDispose();
    }

    /// <summary>Fills the slots that the new rarity opens with kinds that the sprite doesn't have; false if none came.</summary>
    private static bool addTalents(SpriteData sprite, GSpriteInfoConfig config, int talentNum)
    {
        SList<int> drawn = getRandomSpriteTalentId(config.talentArr, talentNum, ref sprite.spritePromotionSeed)!;
        TalentData talents = sprite.talentData;
        int missing = talentNum - talents.talentSerialIdList.size();
        var added = new SList<int>();
        foreach (int id in drawn)
            if (added.size() < missing && !hasTalent(talents, id))
                added.add(id);
        if (added.isEmpty())
            return false;
        TalentData made = createTalentData(added, ref sprite.spritePromotionSeed);
        foreach (long id in made.talentSerialIdList)
            addTalent(talents, made.talentDict.get(id)!);
        return true;
    }

    private static bool hasTalent(TalentData talents, int talentId)
    {
        foreach (TalentInfoData talent in talents.talentDict)
            if (talent.cfgId == talentId)
                return true;
        return false;
    }

    /// <summary>The rarities that a promotion can lead to, whatever the sprite's own.</summary>
    public static SList<GRareTypeConfig> getCanPromotionRareTypeList()
    {
        var rows = new SList<GRareTypeConfig>();
        foreach (int rare in _rares)
            if (GRareTypeConfig.getG(rare) is { heartRate: > 0 } row)
                rows.add(row);
        return rows;
    }

    /// <summary>The badge: the selected sprite is below S and the hearts are there.</summary>
    public static bool spriteCanPromotion() =>
        getSelectedSprite() is { rare: <= GRareType.A } sprite && ResUtils.isResDataEnough(EnumResId.spriteHeart, GRareTypeConfig.getG(sprite.rare)?.heartNum ?? 0);
}
