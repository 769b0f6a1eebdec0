using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private static void checkConstants(Rules rules)
    {
        rules.constant(nameof(GConstant.baseSpriteArr), row => elementsOf(row.baseSpriteArr).Distinct().Count() == 3 && row.baseSpriteArr.Length == 3, "a new player owns three species of three elements");
        rules.constant(nameof(GConstant.spriteWishRate), row => row.spriteWishRate <= 0.99f, "must stay below 1");
        rules.constant(nameof(GConstant.stoneWishRate), row => row.stoneWishRate <= 0.99f, "must stay below 1");
        rules.constant(nameof(GConstant.spriteTaneltLevelWeight), row => findEvenSum("the weights", row.spriteTaneltLevelWeight.Sum()));
        rules.constant(nameof(GConstant.advMaxlevel), row => row.advMaxlevel % ShopSystemUtils.LEVEL_STEP == 0, $"must be a multiple of {ShopSystemUtils.LEVEL_STEP}, like the shop's levels");
        rules.constant(nameof(GConstant.battleBeginTypeWeightArr), row => row.battleBeginTypeWeightArr.Select(pair => pair[0]).Order().SequenceEqual([1, 2, 3]), "a battle begins in the ways 1, 2 or 3");
        rules.constant(nameof(GConstant.waresMaxNum), row => row.waresMinNum <= row.waresMaxNum && row.waresMaxNum <= ShopSystemUtils.SLOTS, $"must lie between waresMinNum and {ShopSystemUtils.SLOTS}");
        rules.constant(nameof(GConstant.diamondRefreshTime), row => row.diamondRefreshTime == 24, "must be 24: the day's count of videos starts anew with it");

        rules.constant(nameof(GConstant.guidePlaceId), row => row.guidePlaceId == GAdventurePlaceConfig.TUTORIAL, $"must be {GAdventurePlaceConfig.TUTORIAL}");
        rules.constant(nameof(GConstant.guideRoomNum), row => row.guideRoomNum == row.guideRoomTypeArr.Length, "must be the number of entries in guideRoomTypeArr");
        rules.constant(nameof(GConstant.guideRoomTypeArr), row => row.guideRoomTypeArr.SequenceEqual([EnumAdventureRoomType.init, EnumAdventureRoomType.battle, EnumAdventureRoomType.battle, EnumAdventureRoomType.lucky, EnumAdventureRoomType.leader]), "the tutorial's steps need the rooms 0;2;2;1;3");
        rules.constant(nameof(GConstant.guideFirstPlaceArr), row => row.guideFirstPlaceArr.Length == 3 && row.guideFirstPlaceArr.Select(id => GAdventurePlaceConfig.getG(id)!.area).Distinct().Count() == 3, "needs three places of three areas");
        rules.constant(nameof(GConstant.guideFirstPlaceSize), row => row.guideFirstPlaceSize == 1, "must be 1: a new player's places are small");
        rules.constant(nameof(GConstant.guideBlessAttributeArr), row => row.guideBlessAttributeArr.Length == 2 && row.guideBlessAttributeArr.All(id => GAdventureBlessingConfig.getG(id)!.effectType == EnumBlessingEffectType.attr), "needs two blessings that raise an attribute");
        rules.constant(nameof(GConstant.guideSelfSpriteArr), findTeamFault);
        rules.constant(nameof(GConstant.guideEnemySpriteArr), row =>
            !row.guideEnemySpriteArr.Select(battle => battle.Length).SequenceEqual([2, 3, 3]) ? "the three battles have 2, 3 and 3 monsters"
            : row.guideEnemySpriteArr.SelectMany(battle => battle).Any(id => GSpriteInfoConfig.getG(id) == null) ? "names a species that doesn't exist"
            : skillsOf(row.guideEnemySpriteArr.SelectMany(battle => battle)).Any(skill => skill.specialArr.Any(special => special is GGSpecialType.BeatBack or GGSpecialType.BeatForward) || stateOf(skill) is EnumStateType.imprison or EnumStateType.silence) ? "a monster can push, imprison or silence, and the next step of the tutorial would be out of reach"
            : !announcesBlow(row.guideEnemySpriteArr[1], 1) || !announcesBlow(row.guideEnemySpriteArr[2], 3) ? "the steps answer a heavy blow on row 1 in the second battle, and one on row 3 in the third: each needs a monster with no other skill"
            : null);
        rules.constant(nameof(GConstant.guideBattleRoomDrop1), row =>
        {
            var drops = new[] { row.guideBattleRoomDrop1, row.guideBattleRoomDrop2, row.guideBattleRoomDrop3 }.SelectMany(room => room).ToLookup(drop => drop[0], drop => drop[1]);
            var (step, first) = (GSpriteLevelUpConfig.getG(1)!, GSpriteInfoConfig.getG(row.firstOpenEggSpriteId)!);
            return !drops.Any(drop => GResConfig.getG(drop.Key)!.type == EnumResType.eleSpriteEgg) ? "the three battles together must give an egg"
                : drops[EnumResId.gold].Sum() < step.gold || drops[first.levelUpElement].Sum() < step.essence || drops[first.promoteAnima].Sum() < step.anima ? "the three battles together must pay the first level of firstOpenEggSpriteId"
                : null;
        });
        rules.constant(nameof(GConstant.guideAdventureExp), row => row.guideAdventureExp >= GAdventureLevelConfig.getG(1)!.advExp, "must lift a new player to level 2");
    }

    private static string? findTeamFault(GConstantReadData row)
    {
        var team = row.guideSelfSpriteArr.Select(id => GSpriteInfoConfig.getG(id)!).OrderBy(species => species.hobbyRow).ToList();
        var speeds = team.Select(species => species.speed).ToList();
        var skills = skillsOf(row.guideSelfSpriteArr).ToList();
        return !team.Select(species => species.hobbyRow).SequenceEqual([1, 2, 3]) ? "the tutorial's team stands in the rows 1, 2 and 3"
            : speeds[0] > speeds.Min() || speeds.Order().Zip(speeds.Order().Skip(1)).Any(pair => pair.Second - pair.First <= 2 * row.roundSpeedCorrect) ? "the sprite of row 1 must be the slowest, and speeds differ by more than twice roundSpeedCorrect"
            : !team.Select(species => species.likeElement).Order().SequenceEqual(GAdventurePlaceConfig.getG(row.guidePlaceId)!.blessingWeight.Select(bless => bless[0]).Order()) ? $"the place {row.guidePlaceId} must bless exactly the elements of this team, or the right card may be locked"
            : team.Exists(species => species.skillArr.Select(id => GBattleSkillConfig.getG(id)!).MinBy(skill => skill.skillsort)!.coolround != 0) ? "the first skill of each must have no cooldown"
            : skills.Exists(skill => skill.skillposition.Length != 3 || skill.skillrange.Count(char.IsDigit) != 3) ? "all its skills must work from every row at any filled row"
            : skills.Exists(skill => skill.specialArr.Any(special => special is >= GGSpecialType.Backward and <= GGSpecialType.BeatForward)) ? "its skills must not move anybody"
            : skills.Exists(skill => skill.buffKey != 0 && GBattleBuffConfig.getG(skill.buffKey)!.attributeKey >= GAttributeType.HpUp) ? "its skills must not change the attributes 11 and 12"
            : null;
    }

    private static bool announcesBlow(int[] battle, int row) => battle.Any(id => GSpriteInfoConfig.getG(id)!.skillArr is [var skill]
        && GBattleSkillConfig.getG(skill) is { type: EnumSkillEffectType.hit, coolround: > 0 } blow && blow.skillrange == row.ToString());

    private static IEnumerable<int> elementsOf(IEnumerable<int> species) => species.Select(id => GSpriteInfoConfig.getG(id)!.likeElement);

    private static IEnumerable<GBattleSkillConfig> skillsOf(IEnumerable<int> species) => species.Distinct().SelectMany(id => GSpriteInfoConfig.getG(id)!.skillArr).Select(id => GBattleSkillConfig.getG(id)!);

    private static int stateOf(GBattleSkillConfig skill) => GBattleStateConfig.getG(skill.stateKey)?.type ?? 0;
}
