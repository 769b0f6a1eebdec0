namespace TarloSystem;

/// <summary>
/// What a duelling sprite can be. The own ones are brought to it before they travel, so that an old save can duel too. What arrives
/// and isn't so was written by a changed game.
/// </summary>
public static class PvpTeamRules
{
    private static readonly string[] _parts = ["values", "talents", "stones", "abilities"];

    /// <summary>What in a team no player can have; null for an honest one.</summary>
    public static string? findMistake(List<PvpSpriteInfo> team, bool isRoomOwners)
    {
        if (team.Count != PvpSystemUtils.TEAM_SIZE)
            return team.Count + " sprites";
        if (!isRoomOwners && team.Exists(sprite => sprite.saveSerialID < PvpBattleIds.ownerIds))
            return "a guest's sprite with an owner's id";
        return team.Select(findMistake).FirstOrDefault(mistake => mistake != null);
    }

    private static string? findMistake(PvpSpriteInfo sprite)
    {
        if (GSpriteInfoConfig.getG(sprite.spriteCfgId)!.isOpen != EnumConfigBool.TRUE)
            return "a species that nobody can have";
        string[] sent = PvpSpriteText.write(sprite).Split(':');
        correct(sprite);
        string[] possible = PvpSpriteText.write(sprite).Split(':');
        int wrong = 0;
        while (wrong < sent.Length && sent[wrong] == possible[wrong])
            wrong++;
        return wrong == sent.Length ? null : _parts[wrong] + " that the sprite can't have";
    }

    /// <summary>Leaves of a sprite what its species can have. A sprite that is so already stays as it is, to the last digit.</summary>
    public static void correct(PvpSpriteInfo sprite)
    {
        GSpriteInfoConfig species = GSpriteInfoConfig.getG(sprite.spriteCfgId)!;
        sprite.talents = [.. sprite.talents.Where(talent => species.talentArr.Contains(talent.cfgId)).DistinctBy(talent => talent.cfgId)
            .Take(ConstantUtils.maxTalentNum).Select(correct)];
        sprite.stones.RemoveAll(stone => !species.stoneShape.Contains(stone.shape) || GStoneConfig.getG(stone.stoneId)?.shape.Contains(stone.shape) != true
            || GStoneQualityConfig.getG(stone.quality) == null);
        sprite.stones.ForEach(correct);
        sprite.abilityIds = [.. SpriteSystemUtils.getAwakeAbilities(sprite.stones.Select(stone => stone.stoneId))];
    }

    private static PvpTalentInfo correct(PvpTalentInfo talent)
    {
        int level = Math.Min(talent.level, SpriteSystemUtils.getMaxTalentLevel(talent.cfgId));
        return talent with { level = level, bornLevel = Math.Min(talent.bornLevel, level) };
    }

    private static void correct(PvpStoneData stone)
    {
        stone.mainAttribute = BagSystemUtils.getStoneMainAttr(stone.shape, stone.quality, stone.level);
        (int tag, float value)[] attributes = [.. stone.secondAttrList
            .Where(tag => Array.IndexOf(GAttributeConfigEx.secondAttributeArr, tag) >= 0 && stone.secondAttrPackage.get(tag) != null)
            .Take(BagSystemUtils.getStoneSecondAttrCount(stone.quality))
            .Select(tag => (tag, BagSystemUtils.getFixStoneSecondAttr(stone.quality, stone.secondAttrPackage.get(tag)!.srcValue)))];
        float[] range = GStoneQualityConfig.getG(stone.quality)!.addRange;
        // A stone has as many draws as its quality's number, on whichever attributes they fall.
        bool isTooMuch = CommonUtils.toHundredths(attributes.Sum(attribute => attribute.value)) > stone.quality * CommonUtils.toHundredths(range[1]);
        stone.secondAttrList = new SList<int>();
        stone.secondAttrPackage = new SMap<int, AttributeItemData>();
        foreach ((int tag, float value) in attributes)
        {
            stone.secondAttrList.add(tag);
            stone.secondAttrPackage.put(tag, new AttributeItemData { tag = tag, srcValue = isTooMuch ? range[0] : value });
        }
    }
}
