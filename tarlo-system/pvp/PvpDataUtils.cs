namespace TarloSystem;

/// <summary>Teams on their way between the players of a duel.</summary>
public static class PvpDataUtils
{
    private const string _separator = "-";

    /// <summary>Size of the own team, duels won and duels lost.</summary>
    public static string encodeSpriteCountInfo()
    {
        SDPvpData save = GPlayer.data.pvp;
        return string.Join(_separator, PvpSystemUtils.getAdventureSpriteSerialIdList().size(), save.victoryNum, save.failNum);
    }

    /// <summary>The same of the other player, as far as it is known here: the sign of an unknown one would be read as one more separator.</summary>
    public static string encodeEnemySpriteCountInfo() => DYPvpData.shareData is { enemyVictoryNum: >= 0 } match
        ? string.Join(_separator, PvpSystemUtils.TEAM_SIZE, match.enemyVictoryNum, match.enemyFailNum)
        : PvpSystemUtils.TEAM_SIZE.ToString();

    /// <summary>The own team as it fights: sprites and stones at their highest level, so that only choices count.</summary>
    public static PvpSpriteData encodeTeam(uint seed)
    {
        var team = new PvpSpriteData { seed = seed };
        SList<long> ids = PvpSystemUtils.getAdventureSpriteSerialIdList();
        foreach (long id in ids)
            team.info.add(encodeSpriteInfo(SpriteSystemUtils.getSpriteDataBySerialId(id)!));
        team.id = encodeSpriteSerialId(ids);
        return team;
    }

    public static string encodeSpriteSerialId(SList<long> ids) => string.Join(',', ids.toArray());

    public static string encodeSpriteInfo(SpriteData sprite)
    {
        var info = new PvpSpriteInfo
        {
            saveSerialID = sprite.serialID,
            spriteCfgId = sprite.spriteCfgId,
            level = SpriteSystemUtils.getMaxSpriteLevel(),
            rare = sprite.rare,
            row = PvpSystemUtils.getSpriteRow(sprite.serialID),
        };
        foreach (long id in sprite.talentData.talentSerialIdList)
            if (sprite.talentData.talentDict.get(id) is { } talent)
                info.talents.Add(new PvpTalentInfo(talent.cfgId, talent.level, talent.bornLevel));
        foreach (StoneData? stone in SpriteSystemUtils.getStoneDataDict(sprite))
            if (stone != null)
                info.stones.Add(getHighest(stone));
        info.abilityIds.AddRange(SpriteSystemUtils.getStoneAbilityIdList(sprite.stoneDict).toArray());
        return PvpSpriteText.write(info);
    }

    private static PvpStoneData getHighest(StoneData stone)
    {
        int level = BagSystemUtils.getStoneMaxLevel();
        var highest = new PvpStoneData
        {
            stoneId = stone.stoneCfgId, level = level, shape = stone.shape, quality = stone.quality,
            mainAttribute = BagSystemUtils.getStoneMainAttr(stone.shape, stone.quality, level),
        };
        foreach (int tag in stone.secondAttrList)
        {
            if (stone.secondAttrPackage.get(tag) is not { } attribute)
                continue;
            highest.secondAttrList.add(tag);
            highest.secondAttrPackage.put(tag, new AttributeItemData { tag = tag, srcValue = BagSystemUtils.getFixStoneSecondAttr(stone.quality, attribute.srcValue) });
        }
        return highest;
    }

    /// <summary>
    /// Puts a team into the match, from the texts in which it travels: both players enter both teams so and have the same numbers.
    /// Answers what is wrong with it, or null; a wrong one changes nothing.
    /// </summary>
    public static string? enterTeam(IEnumerable<string?> texts, bool isOwn, bool isRoomOwners)
    {
        if (PvpSpriteText.tryReadTeam(texts, out string reason) is not { } team)
            return reason;
        if (team.Count != PvpSystemUtils.TEAM_SIZE)
            return team.Count + " sprites";
        // Both players would take two sprites for one.
        if (!isRoomOwners && team.Exists(sprite => sprite.saveSerialID < PvpBattleIds.ownerIds))
            return "a guest's sprite with an owner's id";
        DYPvpData match = DYPvpData.shareData;
        SMap<long, SpriteData> sprites = isOwn ? match.playerSpriteDict : match.enemySpriteDict;
        SList<long> order = isOwn ? match.selfEnterBattleOrder : match.enemyEnterBattleOrder;
        long[] ids = PvpBattleIds.of([.. team.Select(sprite => sprite.saveSerialID)], isRoomOwners);
        for (int i = 0; i < ids.Length; i++)
        {
            sprites.put(ids[i], create(team[i]));
            order.add(ids[i]);
            match.rowMap.put(ids[i], team[i].row);
            var stones = new SList<PvpStoneData>();
            foreach (PvpStoneData stone in team[i].stones)
                stones.add(stone);
            match.stoneDataDict.put(ids[i], stones);
            var abilities = new SList<int>();
            abilities.addArr([.. team[i].abilityIds]);
            match.stoneAbilityIdDict.put(ids[i], abilities);
        }
        return null;
    }

    private static SpriteData create(PvpSpriteInfo info)
    {
        var sprite = new SpriteData { spriteCfgId = info.spriteCfgId, level = info.level, rare = info.rare, isDySpriteDataCache = false };
        foreach (PvpTalentInfo talent in info.talents)
        {
            var own = new TalentInfoData { cfgId = talent.cfgId, level = talent.level, bornLevel = talent.bornLevel };
            sprite.talentData.talentDict.put(own.serialID, own);
            sprite.talentData.talentSerialIdList.add(own.serialID);
        }
        return sprite;
    }
}
