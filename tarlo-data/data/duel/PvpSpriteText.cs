using System.Globalization;

namespace TarloData;

/// <summary>
/// The text by which a sprite travels to the other side of a duel: four sections parted by ":" for the sprite, its
/// talents, its stones and their abilities. Reading one changes nothing but the values that it answers.
/// </summary>
public static class PvpSpriteText
{
    private const int _talentKeyFactor = 10;
    private const string _noStones = "0*0*0", _noAbilities = "0";

    public static string write(PvpSpriteInfo sprite) => string.Join(':',
        string.Join('-', sprite.saveSerialID, sprite.spriteCfgId, sprite.level, sprite.rare, sprite.row),
        string.Join(',', sprite.talents.Select(talent => $"{talent.cfgId}-{talent.level}-{talent.bornLevel}")),
        sprite.stones.Count == 0 ? _noStones : string.Join('#', sprite.stones.Select(encodeStone)),
        sprite.abilityIds.Count == 0 ? _noAbilities : string.Join(',', sprite.abilityIds));

    /// <summary>Reads a team. Null when any of it is wrong; <paramref name="reason"/> then names the rule that it broke.</summary>
    public static List<PvpSpriteInfo>? tryReadTeam(IEnumerable<string?>? texts, out string reason)
    {
        var team = new List<PvpSpriteInfo>();
        reason = "no team";
        foreach (string? text in texts ?? [])
        {
            try
            {
                team.Add(decodeSpriteData(text ?? ""));
            }
            catch (Exception e) when (e is FormatException or OverflowException)
            {
                reason = e is FormatException { Message: var message } ? message : "a number out of range";
                return null;
            }
        }
        if (team.Select(sprite => sprite.saveSerialID).Distinct().Count() == team.Count)
            return team;
        reason = "a sprite that stands in the team twice";
        return null;
    }

    /// <exception cref="FormatException">The message names the rule that the text breaks.</exception>
    public static PvpSpriteInfo decodeSpriteData(string text)
    {
        string[] sections = text.Split(':');
        require(sections.Length == 4, "a sprite without its four sections");
        string[] head = sections[0].Split('-');
        require(head.Length == 5, "a sprite without its five numbers");
        var sprite = new PvpSpriteInfo
        {
            saveSerialID = long.Parse(head[0], NumberStyles.None, CultureInfo.InvariantCulture),
            spriteCfgId = number(head[1]),
            level = number(head[2]),
            rare = number(head[3]),
            row = number(head[4]),
        };
        require(GSpriteInfoConfig.getG(sprite.spriteCfgId) != null, "an unknown species");
        require(sprite.level >= 1 && sprite.level <= SpriteLevels.highest, "a level that can't be reached");
        require(sprite.rare is >= GRareType.D and <= GRareType.SSS, "an unknown rarity");
        require(sprite.row <= 3, "an unknown row");
        if (sprite.row == 0)
            sprite.row = Math.Max(1, GSpriteInfoConfig.getG(sprite.spriteCfgId)!.hobbyRow);
        if (sections[1] != "")
            sprite.talents.AddRange(sections[1].Split(',').Select(decodeTalent));
        if (sections[2] != _noStones)
            sprite.stones.AddRange(sections[2].Split('#').Select(decodeStoneData));
        if (sections[3] != _noAbilities)
            sprite.abilityIds.AddRange(sections[3].Split(',').Select(decodeStoneAbilityData));
        return sprite;
    }

    private static int decodeStoneAbilityData(string text)
    {
        int id = number(text);
        require(GBattleAbilityConfig.getG(id) != null, "an unknown ability");
        return id;
    }

    private static PvpTalentInfo decodeTalent(string text)
    {
        int[] numbers = [.. text.Split('-').Select(number)];
        require(numbers.Length == 3 && GSpriteTalentConfig.getG(numbers[0]) != null, "an unknown talent");
        require(GSpriteTalentLevelConfig.getG(numbers[0] * _talentKeyFactor + numbers[1]) != null, "a talent's level that can't be reached");
        return new PvpTalentInfo(numbers[0], numbers[1], numbers[2]);
    }

    private static PvpStoneData decodeStoneData(string text)
    {
        string[] items = text.Split('*');
        require(items.Length == 5, "a stone without its five items");
        var stone = new PvpStoneData { stoneId = number(items[0]), level = number(items[1]), shape = number(items[2]), quality = number(items[3]) };
        require(GStoneConfig.getG(stone.stoneId) != null, "an unknown stone");
        require(GStoneShapeConfig.getG(stone.shape) != null, "an unknown shape");
        require(GStoneQualityConfig.getG(stone.quality) != null, "an unknown quality");
        require(GStoneLevelConfig.getG(stone.level) != null, "a stone's level that can't be reached");
        decodeAttr(items[4], stone);
        return stone;
    }

    private static void decodeAttr(string text, PvpStoneData stone)
    {
        foreach (string item in text.Split(','))
        {
            string[] pair = item.Split('-');
            require(pair.Length == 2, "an attribute that is no pair");
            var attribute = new AttributeItemData { tag = number(pair[0]), srcValue = float.Parse(pair[1], NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture) };
            require(attribute.tag is > 0 and < 13 && float.IsFinite(attribute.srcValue), "an attribute that can't be");
            if (attribute.tag <= GAttributeType.Atk)
                stone.mainAttribute = chooseMain(stone.mainAttribute, attribute);
            else if (stone.secondAttrPackage.get(attribute.tag) == null)
            {
                stone.secondAttrPackage.put(attribute.tag, attribute);
                stone.secondAttrList.add(attribute.tag);
            }
        }
    }

    /// <summary>Attack goes before life; vitality is no stone's main attribute.</summary>
    private static AttributeItemData? chooseMain(AttributeItemData? present, AttributeItemData next) => next.tag switch
    {
        GAttributeType.Atk => next,
        GAttributeType.Hp => present ?? next,
        _ => present,
    };

    private static string encodeStone(PvpStoneData stone) => $"{stone.stoneId}*{stone.level}*{stone.shape}*{stone.quality}*{encodeStoneAttr(stone)}";

    private static string encodeStoneAttr(PvpStoneData stone)
    {
        var attributes = new List<string>();
        if (stone.mainAttribute != null)
            attributes.Add(write(stone.mainAttribute));
        foreach (int tag in stone.secondAttrList)
            attributes.Add(write(stone.secondAttrPackage.get(tag)!));
        return string.Join(',', attributes);
    }

    // "-" parts the values, so there is no sign and no exponent.
    private static string write(AttributeItemData attribute) =>
        $"{attribute.tag}-{Math.Max(0, attribute.srcValue).ToString("0.############", CultureInfo.InvariantCulture)}";

    private static int number(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);

    private static void require(bool condition, string rule)
    {
        if (!condition)
            throw new FormatException(rule);
    }
}
