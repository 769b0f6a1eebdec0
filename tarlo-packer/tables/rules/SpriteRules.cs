using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _skillsOfSprite = 3, _shapesOfSprite = 4, _growthBand = 10, _talentSlots = 6;

    private static void checkSprites(Rules rules)
    {
        rules.ids<GElementTypeConfig>(GElementType.size);
        rules.ids<GRareTypeConfig>(GRareType.size);
        rules.ids<GLockTypeConfig>(GLockType.size);
        checkRarities(rules);
        checkSpecies(rules);
        checkTalents(rules);
        rules.each<GElementTypeConfig>(row =>
            row.describe.Length > 3 ? "describe is a short word: sentences are built with it"
            : !isColor(row.skillNameColor, "#") ? "skillNameColor is a colour with its \"#\", like #FFDB7E"
            : rules.rows<GSpriteInfoConfig>().Count(species => species.isOpen == 1 && species.likeElement == row.id) < 2 ? "needs two open species or more"
            : null);
        rules.each<GLockTypeConfig>(row =>
        {
            bool opens = row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Tower or GLockType.Sign or GLockType.Achievement or GLockType.Island;
            return opens != (row.type == 1) ? $"type must be {(opens ? "1: it opens at a level" : "2: this function doesn't exist")}"
                : row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Island && row.param < 2 ? "its first content comes with a level change, so it can't open before level 2"
                : null;
        });
    }

    private static void checkRarities(Rules rules)
    {
        rules.each<GRareTypeConfig>(row => row.id < GRareType.S
            ? row.heartNum <= 0 || row.heartRate != 0 ? "below S it has a heartNum and no heartRate, or a promotion could lower a sprite" : null
            : row.heartNum != 0 || row.heartRate <= 0 ? "from S on it has a heartRate and no heartNum"
            : row.scrollNum <= 0 || row.baseCount <= 0 ? "from S on it needs a scrollNum and a baseCount"
            : row.eggOpenTip == "" || row.baseCountIcon == "" || row.baseCountLightIcon == "" ? "from S on it needs the pictures of the egg counter"
            : null);
        rules.table<GRareTypeConfig>(() => Math.Abs(rules.rows<GRareTypeConfig>().Sum(row => row.heartRate) - 1) < 1e-5, "heartRate: the chances must add up to 1");
        rules.table<GRareTypeConfig>(() => findEvenSum("heartRate: the whole hundredths", rules.rows<GRareTypeConfig>().Sum(row => CommonUtils.toHundredths(row.heartRate))));
    }

    private static void checkSpecies(Rules rules)
    {
        int topLevel = rules.rows<GSpriteLevelUpConfig>().Max(row => row.level);
        var inTutorial = GConstant.guideEnemySpriteArr.SelectMany(battle => battle).ToHashSet();
        rules.each<GSpriteInfoConfig>(row =>
            (row.skillArr.Length != 1 || !inTutorial.Contains(row.id)) && findSkillFault(row) is { } fault ? fault
            : row.stoneShape.Distinct().Count() != _shapesOfSprite ? "stoneShape: needs four different shapes"
            : row.talentArr.Distinct().Count() != row.talentArr.Length ? "talentArr: a talent stands twice"
            : row.isOpen == 1 && row.talentArr.Length is not (7 or 9) ? "talentArr: needs 7 or 9 different talents: with other numbers the draws repeat"
            : row.hobbyRow < 1 ? "hobbyRow: must be 1 to 3"
            : !row.attributeUp.Select(band => (int)band[0]).SequenceEqual(Enumerable.Range(1, row.attributeUp.Length).Select(band => band * _growthBand)) || row.attributeUp.Length * _growthBand < topLevel ? $"attributeUp: goes in bands of ten levels, up to {topLevel}"
            : row.secondaryAttributeUp.Length == 0 || row.secondaryAttributeUp.Any(gain => gain[0] is < GAttributeType.Speed or > GAttributeType.Toughness) ? "secondaryAttributeUp: needs rows of the attributes 4 to 9"
            : GResConfig.getG(row.levelUpElement) is not { type: EnumResType.essence } essence || essence.param != row.likeElement ? "levelUpElement: must be the essence of its element"
            : GResConfig.getG(row.promoteAnima) is not { type: EnumResType.anima } anima || anima.param / 1000 != row.likeElement ? "promoteAnima: must be the anima of its element"
            : null);

        int highest = new[] { rules.rows<GAdventureLevelConfig>().Max(row => row.maxSpriteLevel), rules.rows<GAdventureAreaLevelConfig>().Max(row => row.level), rules.rows<GTowerConfig>().Max(row => row.spriteLevel) }.Max();
        rules.table<GSpriteLevelUpConfig>(() => topLevel >= highest, $"must reach level {highest}");
        rules.each<GSpriteLevelUpConfig>(row => row.isPromote == 1 == (row.level % _growthBand == 0), "isPromote: every tenth level, and no other, is a promotion");
    }

    private static string? findSkillFault(GSpriteInfoConfig row) =>
        row.skillArr.Length != _skillsOfSprite ? "skillArr: three buttons need three skills"
        : row.skillArr.Select(skill => GBattleSkillConfig.getG(skill)!.skillsort).Distinct().Count() != _skillsOfSprite ? "skillArr: the skills need a different skillsort each"
        : !row.skillArr.Any(isAlwaysUsable) ? "skillArr: needs a damage skill without cooldown, from every row, with the range \"1>2>3\", or a battle may never end"
        : null;

    private static void checkTalents(Rules rules)
    {
        var levels = rules.rows<GSpriteTalentLevelConfig>().ToLookup(row => row.talentKey);
        int perTalent = levels.Max(group => group.Count());
        rules.each<GSpriteTalentConfig>(row => levels[row.key].Count() == perTalent, $"has not {perTalent} levels like the others");
        rules.table<GSpriteTalentLevelConfig>(() => perTalent >= Math.Max(2, GConstant.spriteTaneltLevelWeight.Length), "talents need as many levels as spriteTaneltLevelWeight has entries");
        rules.each<GSpriteTalentLevelConfig>(row =>
            row.key / 10 != row.talentKey || row.key % 10 == 0 ? "key: is talent × 10 + level"
            : GSpriteTalentConfig.getG(row.talentKey)!.type == 2 ? row.paramArr.Length != 1 || GBattleAbilityConfig.getG((int)row.paramArr[0]) == null ? "paramArr: must name an ability" : null
            : row.paramArr.Length != 2 || row.paramArr[0] is not (1 or >= 3 and <= 9) ? "paramArr: is [attribute 1 or 3 to 9, amount]"
            : null);
        rules.table<GSpriteTalentConfig>(() =>
        {
            var raised = rules.rows<GSpriteTalentLevelConfig>().Where(row => GSpriteTalentConfig.getG(row.talentKey)!.type == 1)
                .Select(row => (row.talentKey, attribute: (int)row.paramArr[0])).Distinct().ToList();
            return raised.Count == raised.DistinctBy(pair => pair.attribute).Count() && raised.Count == raised.DistinctBy(pair => pair.talentKey).Count();
        }, "each talent needs an attribute of its own: of two on the same, a sprite uses only the later one");
        int breaches = _talentSlots * (perTalent - 1);
        rules.table<GSpriteTalentBreachConfig>(() => rules.rows<GSpriteTalentBreachConfig>().Select(row => row.key).SequenceEqual(Enumerable.Range(1, breaches)), $"needs the rows 1 to {breaches}: a missing one makes the break-through free");
    }

    private static bool isAlwaysUsable(int skillId)
    {
        var skill = GBattleSkillConfig.getG(skillId)!;
        return skill.type == EnumSkillEffectType.hit && skill.coolround == 0 && skill.skillposition.Length == 3 && skill.skillrange == "1>2>3";
    }

    private static bool isColor(string text, string sign) => text.StartsWith(sign, StringComparison.Ordinal) && text.Length == sign.Length + 6 && text[sign.Length..].All(char.IsAsciiHexDigit);
}
