using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _skillsOfSprite = 3, _shapesOfSprite = 4, _growthBand = 10;

    private static void checkSprites(Rules rules)
    {
        rules.ids<GElementTypeConfig>(GElementType.size);
        rules.ids<GRareTypeConfig>(GRareType.size);
        rules.ids<GLockTypeConfig>(GLockType.size);
        checkRarities(rules);
        checkSpecies(rules);
        checkTalents(rules);
        rules.each<GElementTypeConfig>(row =>
        {
            if (row.describe.Length > 3)
                return "describe is a short word: sentences are built with it";
            if (!isColor(row.skillNameColor, "#"))
                return "skillNameColor is a colour with its \"#\", like #FFDB7E";
            if (rules.rows<GSpriteInfoConfig>().Count(species => species.isOpen == 1 && species.likeElement == row.id) < 2)
                return "needs two open species or more";
            return null;
        });
        rules.each<GLockTypeConfig>(row =>
        {
            bool opens = row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Tower or GLockType.Sign or GLockType.Achievement or GLockType.Island;
            if (opens != (row.type == 1))
                return $"type must be {(opens ? "1: it opens at a level" : "2: this function doesn't exist")}";
            if (row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Island && row.param < 2)
                return "its first content comes with a level change, so it can't open before level 2";
            return null;
        });
    }

    private static void checkRarities(Rules rules)
    {
        rules.each<GRareTypeConfig>(row =>
        {
            if (row.id < GRareType.S)
                return row.heartNum > 0 && row.heartRate == 0 ? null : "below S it has a heartNum and no heartRate, or a promotion could lower a sprite";
            if (row.heartNum != 0 || row.heartRate <= 0)
                return "from S on it has a heartRate and no heartNum";
            if (row.scrollNum <= 0 || row.baseCount <= 0)
                return "from S on it needs a scrollNum and a baseCount";
            if (row.eggOpenTip == "" || row.baseCountIcon == "" || row.baseCountLightIcon == "")
                return "from S on it needs the pictures of the egg counter";
            return null;
        });
        int hundredths = rules.rows<GRareTypeConfig>().Sum(row => CommonUtils.toHundredths(row.heartRate));
        rules.table<GRareTypeConfig>(
            () => rules.rows<GRareTypeConfig>().All(row => Math.Abs(row.heartRate - (float)CommonUtils.toHundredths(row.heartRate) / hundredths) < 0.0005f),
            "heartRate: players read their chance there, and the draw takes whole hundredths: let these be 99 together, and write each one's share of them, as in 0.8384 for 83");
        rules.table<GRareTypeConfig>(() => findEvenSum("heartRate: the whole hundredths", hundredths));
    }

    private static void checkSpecies(Rules rules)
    {
        int topLevel = rules.rows<GSpriteLevelUpConfig>().Max(row => row.level);
        var inTutorial = GConstant.guideEnemySpriteArr.SelectMany(battle => battle).ToHashSet();
        HashSet<int> skillTalents = [.. rules.rows<GBattleSkillConfig>().SelectMany(static skill => skill.talentArr)];
        rules.each<GSpriteInfoConfig>(row =>
        {
            // Monsters of the tutorial may have a single skill.
            bool hasOne = row.skillArr.Length == 1 && inTutorial.Contains(row.id);
            return (hasOne ? null : findSkillsFault(row)) ?? findSpeciesFault(row) ?? findIdleTalent(row, skillTalents) ?? findGrowthFault(row, topLevel);
        });

        int[] reached =
        [
            rules.rows<GAdventureLevelConfig>().Max(row => row.maxSpriteLevel),
            rules.rows<GAdventureAreaLevelConfig>().Max(row => row.level),
            rules.rows<GTowerConfig>().Max(row => row.spriteLevel),
        ];
        rules.table<GSpriteLevelUpConfig>(() => topLevel >= reached.Max(), $"must reach level {reached.Max()}");
        rules.each<GSpriteLevelUpConfig>(
            row => row.isPromote == 1 == (row.level % _growthBand == 0),
            "isPromote: every tenth level, and no other, is a promotion");
    }

    private static string? findSkillsFault(GSpriteInfoConfig row)
    {
        if (row.skillArr.Length != _skillsOfSprite)
            return "skillArr: three buttons need three skills";
        if (row.skillArr.Select(skill => GBattleSkillConfig.getG(skill)!.skillsort).Distinct().Count() != _skillsOfSprite)
            return "skillArr: the skills need a different skillsort each";
        if (!row.skillArr.Any(isAlwaysUsable))
            return "skillArr: needs a damage skill without cooldown, from every row, with the range \"1>2>3\", or a battle may never end";
        return null;
    }

    private static bool isAlwaysUsable(int skillId)
    {
        var skill = GBattleSkillConfig.getG(skillId)!;
        return skill.type == EnumSkillEffectType.hit && skill.coolround == 0 && skill.skillposition.Length == 3 && skill.skillrange == "1>2>3";
    }

    private static string? findSpeciesFault(GSpriteInfoConfig row)
    {
        if (row.stoneShape.Distinct().Count() != _shapesOfSprite)
            return "stoneShape: needs four different shapes";
        if (row.talentArr.Distinct().Count() != row.talentArr.Length)
            return "talentArr: a talent stands twice";
        if (row.isOpen == 1 && row.talentArr.Length is not (7 or 9))
            return "talentArr: needs 7 or 9 different talents: with other numbers the draws repeat";
        if (row.hobbyRow < 1)
            return "hobbyRow: must be 1 to 3";
        return null;
    }

    /// <summary>A talent that waits for skills of a kind would be worth nothing to a species without them.</summary>
    private static string? findIdleTalent(GSpriteInfoConfig row, HashSet<int> skillTalents)
    {
        int[] own = [.. row.skillArr.SelectMany(static skill => GBattleSkillConfig.getG(skill)!.talentArr)];
        int idle = row.talentArr.FirstOrDefault(talent => skillTalents.Contains(talent) && !own.Contains(talent));
        return idle == 0 ? null : $"talentArr: {idle}, {GSpriteTalentConfig.getG(idle)!.name}, acts on none of its skills";
    }

    private static string? findGrowthFault(GSpriteInfoConfig row, int topLevel)
    {
        var bands = row.attributeUp.Select(band => (int)band[0]);
        if (!bands.SequenceEqual(Enumerable.Range(1, row.attributeUp.Length).Select(band => band * _growthBand)) || row.attributeUp.Length * _growthBand < topLevel)
            return $"attributeUp: goes in bands of ten levels, up to {topLevel}";
        if (row.secondaryAttributeUp.Length == 0 || row.secondaryAttributeUp.Any(gain => gain[0] is < GAttributeType.Speed or > GAttributeType.Toughness))
            return "secondaryAttributeUp: needs rows of the attributes 4 to 9";
        if (GResConfig.getG(row.levelUpElement) is not { type: EnumResType.essence } essence || essence.param != row.likeElement)
            return "levelUpElement: must be the essence of its element";
        if (GResConfig.getG(row.promoteAnima) is not { type: EnumResType.anima } anima || anima.param / 1000 != row.likeElement)
            return "promoteAnima: must be the anima of its element";
        return null;
    }

    private static bool isColor(string text, string sign) => text.StartsWith(sign, StringComparison.Ordinal) && text.Length == sign.Length + 6 && text[sign.Length..].All(char.IsAsciiHexDigit);
}
