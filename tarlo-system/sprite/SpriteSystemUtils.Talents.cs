namespace TarloSystem;

// Re-rolling talents, and what a break-through needs.
public static partial class SpriteSystemUtils
{
    private const int _levelKeyFactor = 10;

    /// <summary>
    /// Offers a new set of talents; the old one stays until the player takes it. Up to rarity A a video pays, once,
    /// and the draws begin at 0; from S on scrolls pay, and the sprite's own seed moves on.
    /// </summary>
    public static void spriteTalentRecreate(EventSpriteTalentRecreateData evt)
    {
        if (getSpriteDataBySerialId(evt.spriteSerialId) is not { } sprite || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        uint free = 0;
        if (sprite.rare < GRareType.S)
        {
            if (sprite.isRecreate)
                return;
            evt.newTalentData = reroll(sprite, config, ref free);
        }
        else
        {
            int scrolls = GRareTypeConfig.getG(sprite.rare)?.scrollNum ?? 0;
            if (scrolls == 0 || !tryPay(EnumResId.spriteRecreateScroll, scrolls))
                return;
            evt.newTalentData = reroll(sprite, config, ref sprite.spriteTalentRecreateSeed);
        }
        sprite.offeredTalents = evt.newTalentData;
        sprite.isRecreate = true;
        AchievementSystemUtils.updateAchievement(GAchievementType.TalentRecast, [1]);
        BISpriteRecastData.create(config.name, sprite.rare).sendAndDispose();
    }

    /// <summary>Spends an amount if it is there.</summary>
    private static bool tryPay(int resId, int count)
    {
        if (!ResUtils.isResDataEnough(resId, count))
        {
            Ctrl.errorLog("[SpriteSystemUtils.tryPay] 资源不足：resID:" + resId + " resCount:" + count);
            return false;
        }
        EventUseResData.create(new ResData(resId, count, EnumResType.none)).dispatch();
        return true;
    }

    /// <summary>New kinds; each slot keeps its levels.</summary>
    private static TalentData reroll(SpriteData sprite, GSpriteInfoConfig config, ref uint seed)
    {
        TalentData old = sprite.talentData;
        TalentData talents = createTalentData(getRandomSpriteTalentId(config.talentArr, old.talentSerialIdList.size(), ref seed)!, ref seed);
        talents.promoteNum = old.promoteNum;
        for (int i = 0; i < Math.Min(old.talentSerialIdList.size(), talents.talentSerialIdList.size()); i++)
            if (old.talentDict.get(old.talentSerialIdList[i]) is { } from && talents.talentDict.get(talents.talentSerialIdList[i]) is { } to)
                (to.level, to.bornLevel) = (from.level, from.bornLevel);
        return talents;
    }

    /// <summary>Puts other kinds of the species in the place of those that no table knows any more. Each slot keeps its levels.</summary>
    internal static void replaceLostTalents(TalentData talents, GSpriteInfoConfig species) => talents.talentDict.forEachS((id, talent) =>
    {
        if (GSpriteTalentConfig.getG(talent.cfgId) != null)
            return;
        talent.cfgId = species.talentArr.FirstOrDefault(kind => !hasTalent(talents, kind));
        if (talent.cfgId != 0)
            return;
        talents.talentDict.remove(id);
        talents.talentSerialIdList.removeObj(id);
    });

    public static SList<GSpriteTalentLevelConfig> getTalentLevelByTalentId(int talentId)
    {
        var rows = new SList<GSpriteTalentLevelConfig>();
        GSpriteTalentLevelConfig.getGDic().forEachValue(row =>
        {
            if (row.talentKey == talentId)
                rows.add(row);
        });
        return rows;
    }

    /// <summary>The key of a talent's level row.</summary>
    public static int getSpriteTalentLevelId(int talentId, int level) => talentId * _levelKeyFactor + level;

    /// <summary>A talent's levels have no gap, so the last one is where the rows end.</summary>
    internal static int getMaxTalentLevel(int talentId)
    {
        int level = 0;
        while (GSpriteTalentLevelConfig.getG(getSpriteTalentLevelId(talentId, level + 1)) != null)
            level++;
        return level;
    }

    /// <summary>The talents that can still rise.</summary>
    public static SList<TalentInfoData> getCanPromoteSpriteInfoData(SpriteData sprite)
    {
        var talents = new SList<TalentInfoData>();
        foreach (TalentInfoData talent in sprite.talentData.talentDict)
            if (talent.level < getMaxTalentLevel(talent.cfgId))
                talents.add(talent);
        return talents;
    }

    /// <summary>The price of the num-th break-through.</summary>
    public static SList<ResData> getSpriteTalentRes(int num)
    {
        var costs = new SList<ResData>();
        if (GSpriteTalentBreachConfig.getG(num) is { } row)
        {
            costs.addCost(EnumResId.diamond, row.diamondNum);
            costs.addCost(EnumResId.scroll, row.scrollNum);
        }
        return costs;
    }

    public static TalentInfoData? getTalentInfoDataBySerialId(SpriteData sprite, long serialId) => sprite.talentData.talentDict.get(serialId);

    /// <summary>The badge: the selected sprite has a talent that can rise, and the player can pay for it.</summary>
    public static bool isSelectedSpriteTalentUpgrade() =>
        getSelectedSprite() is { } sprite && !getCanPromoteSpriteInfoData(sprite).isEmpty() && ResUtils.isEnough(getSpriteTalentRes(sprite.talentData.promoteNum + 1));
}
