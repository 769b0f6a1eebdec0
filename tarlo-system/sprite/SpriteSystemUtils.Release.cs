namespace TarloSystem;

// Releasing a sprite, and what comes back for it.
public static partial class SpriteSystemUtils
{
    private const int _fewest = 3;

    /// <summary>Owned, and not among the last three.</summary>
    public static bool canRelease(long spriteSerialId) => save.spriteSerialIdList.size() > _fewest && save.spriteSerialIdList.contains(spriteSerialId);

    /// <summary>Who goes when some rarities of an element are released at once: whoever is neither locked nor at work, the lowest-ranked first, but never the last three.</summary>
    public static SList<long> getBatchRelease(int eleType, IntList? rarities)
    {
        SList<long> shown = getSpriteSerialIdListByEle(eleType);
        var released = new SList<long>();
        for (int i = shown.size() - 1; i >= 0 && getSpriteCount() - released.size() > _fewest; i--)
            if (getSpriteDataBySerialId(shown[i]) is { isLock: false } sprite && rarities?.contains(sprite.rare) == true && !DispatchSystemUtils.spriteIsDispatchState(shown[i]))
                released.add(shown[i]);
        return released;
    }

    /// <summary>Lets a sprite go. If it was the selected one, its neighbour on the screen's list is selected.</summary>
    public static bool onSpriteRelease(long spriteSerialId, int eleType)
    {
        if (!canRelease(spriteSerialId))
            return false;
        SList<long> shown = getSpriteSerialIdListByEle(eleType);
        int position = shown.indexOf(spriteSerialId);
        removeSprite(spriteSerialId);
        if (position != -1)
            shown.remove(position);
        if (save.selectSpriteSerialId == spriteSerialId)
            selectNeighbour(shown, position, eleType);
        DYSpriteData.clearSerialData(spriteSerialId);
        return true;
    }

    private static void selectNeighbour(SList<long> shown, int position, int eleType)
    {
        if (eleType > 0 && shown.isEmpty())
        {
            shown = getSpriteSerialIdListByEle(0);
            position = shown.size() - 1;
        }
        if (shown.isEmpty())
        {
            Ctrl.errorLog("[SpriteSystemUtils.onSpriteRelease] 精灵释放出错");
            return;
        }
        save.selectSpriteSerialId = shown[Math.Clamp(position, 0, shown.size() - 1)];
    }

    /// <summary>All that the sprite's levels and break-throughs cost, and its rarity's extra.</summary>
    public static SList<RewardData> getSpriteReleaseRes(SpriteData sprite)
    {
        var rewards = new SList<RewardData>();
        upgradeResList(sprite, ref rewards);
        promoteResList(sprite, ref rewards);
        extraResList(sprite, ref rewards);
        rewards = UserSystemUtils.formatRewardList(rewards);
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        return rewards;
    }

    public static void upgradeResList(SpriteData sprite, ref SList<RewardData> rewards)
    {
        if (GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        int gold = 0, essence = 0, anima = 0;
        for (int level = sprite.level - 1; level >= 1; level--)
            if (GSpriteLevelUpConfig.getG(level) is { } row)
                (gold, essence, anima) = (gold + row.gold, essence + row.essence, anima + row.anima);
        addReward(rewards, EnumResId.gold, gold);
        addReward(rewards, config.levelUpElement, essence);
        addReward(rewards, config.promoteAnima, anima);
    }

    public static void promoteResList(SpriteData sprite, ref SList<RewardData> rewards)
    {
        int diamonds = 0, scrolls = 0;
        for (int i = 1; i <= sprite.talentData.promoteNum; i++)
            if (GSpriteTalentBreachConfig.getG(i) is { } row)
                (diamonds, scrolls) = (diamonds + row.diamondNum, scrolls + row.scrollNum);
        addReward(rewards, EnumResId.diamond, diamonds);
        addReward(rewards, EnumResId.scroll, scrolls);
    }

    public static void extraResList(SpriteData sprite, ref SList<RewardData> rewards)
    {
        if (GRareTypeConfig.getG(sprite.rare) is not { } rare || GSpriteInfoConfig.getG(sprite.spriteCfgId) is not { } config)
            return;
        rewards.add(UserSystemUtils.createRes(config.promoteAnima, rare.abandonAnimaNum));
        foreach (int[] row in rare.abandonResNum)
            rewards.add(UserSystemUtils.createRes(row[0], row[1]));
    }

    private static void addReward(SList<RewardData> rewards, int resId, int count)
    {
        if (count > 0)
            rewards.add(UserSystemUtils.createRes(resId, count));
    }
}
