using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private const int _skillsOfSprite = 3, _shapesOfSprite = 4, _growthBand = 10, _talentSlots = 6;

    private static void checkSprites(Rules rules)
    {
        var species = rules.rows<GSpriteInfoConfig>().ToList();
        int topLevel = rules.rows<GSpriteLevelUpConfig>().Max(row => row.level);

        rules.each<GElementTypeConfig>(element => species.Count(row => row.isOpen == 1 && row.likeElement == element.id) >= 2, "needs two open species or more");
        rules.each<GRareTypeConfig>(row =>
            row.id >= GRareType.S && (row.scrollNum <= 0 || row.eggOpenTip == "" || row.baseCountIcon == "" || row.baseCountLightIcon == "") ? "from S on it needs a scrollNum and the pictures of the egg counter"
            : row.id >= GRareType.S != (row.heartRate > 0) || row.id < GRareType.S != (row.heartNum > 0) ? "below S it has a heartNum, from S on a heartRate, or a promotion could lower a sprite"
            : null);
        rules.each<GSpriteInfoConfig>(row =>
            row.skillArr.Length != _skillsOfSprite ? "has three buttons, so it needs three skills"
            : row.stoneShape.Distinct().Count() != _shapesOfSprite ? "needs four different stone shapes"
            : row.talentArr.Distinct().Count() is not (7 or 9) || row.talentArr.Distinct().Count() != row.talentArr.Length ? "needs 7 or 9 different talents: with other numbers the draws repeat"
            : row.hobbyRow < 1 ? "needs a hobbyRow"
            : !row.attributeUp.Select(band => (int)band[0]).SequenceEqual(Enumerable.Range(1, row.attributeUp.Length).Select(band => band * _growthBand)) || row.attributeUp.Length * _growthBand < topLevel ? $"attributeUp goes in bands of ten levels, up to {topLevel}"
            : row.secondaryAttributeUp.Length == 0 || row.secondaryAttributeUp.Any(gain => gain[0] is < GAttributeType.Speed or > GAttributeType.Toughness) ? "secondaryAttributeUp needs rows of the attributes 4 to 9"
            : GResConfig.getG(row.levelUpElement)!.param != row.likeElement || GResConfig.getG(row.promoteAnima)!.param / 1000 != row.likeElement ? "needs the essence and anima of its element"
            : row.skillArr.Select(skill => GBattleSkillConfig.getG(skill)!.skillsort).Distinct().Count() != _skillsOfSprite ? "its skills need a different skillsort each"
            : !row.skillArr.Any(isAlwaysUsable) ? "needs a damage skill without cooldown, from every row, with the range \"1>2>3\", or a battle may never end"
            : null);

        int highest = Math.Max(rules.rows<GAdventureLevelConfig>().Max(row => row.maxSpriteLevel), rules.rows<GTowerConfig>().Max(row => row.spriteLevel));
        rules.table<GSpriteLevelUpConfig>(topLevel >= highest, $"must reach level {highest}");
        rules.each<GSpriteLevelUpConfig>(row => row.isPromote == 1 == (row.level % _growthBand == 0), "every tenth level, and no other, is a promotion");

        var levels = rules.rows<GSpriteTalentLevelConfig>().ToLookup(row => row.talentKey);
        int perTalent = levels.Max(group => group.Count());
        rules.each<GSpriteTalentConfig>(row => levels[row.key].Count() == perTalent, $"has not {perTalent} levels like the others");
        rules.table<GSpriteTalentLevelConfig>(perTalent >= Math.Max(2, GConstant.spriteTaneltLevelWeight.Length), "talents need as many levels as spriteTaneltLevelWeight has entries");
        rules.each<GSpriteTalentLevelConfig>(row =>
            row.key != row.talentKey * 10 + row.level ? "the key is talent × 10 + level"
            : GSpriteTalentConfig.getG(row.talentKey)!.type == 2 ? GBattleAbilityConfig.getG((int)row.paramArr[0]) == null ? "paramArr names no ability" : null
            : row.paramArr.Length != 2 || row.paramArr[0] is not (1 or >= 3 and <= 9) ? "paramArr is [attribute 1 or 3 to 9, amount]"
            : null);
        var raised = levels.Where(group => GSpriteTalentConfig.getG(group.Key)!.type == 1).Select(group => (int)group.First().paramArr[0]).ToList();
        rules.table<GSpriteTalentConfig>(raised.Count == raised.Distinct().Count(), "two talents raise the same attribute, and a sprite uses only the later one");
        rules.table<GSpriteTalentBreachConfig>(rules.rows<GSpriteTalentBreachConfig>().Count() >= _talentSlots * (perTalent - 1), $"needs {_talentSlots * (perTalent - 1)} rows: a missing one makes the break-through free");
        rules.each<GLockTypeConfig>(row =>
            row.type == 1 != row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Tower or GLockType.Sign or GLockType.Achievement or GLockType.Island && row.type != 1 ? "must open at a level"
            : row.id is GLockType.Dispatch or GLockType.Shop or GLockType.Island && row.param < 2 ? "its first content comes with a level change, so it can't open before level 2"
            : null);
    }

    private static bool isAlwaysUsable(int skillId)
    {
        var skill = GBattleSkillConfig.getG(skillId)!;
        return skill.type == EnumSkillEffectType.hit && skill.coolround == 0 && skill.skillposition.Length == 3 && skill.skillrange == "1>2>3";
    }
}
