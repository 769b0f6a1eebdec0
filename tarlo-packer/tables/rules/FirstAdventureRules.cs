/*
 * Checks that the constants for the tutorial fit its scripted steps: place, rooms, team, monsters,
 * blessings and drops. checkFirstAdventure registers one test per constant, and the longer ones
 * have methods of their own that return the first fault or null. Those follow ids into the
 * species, skill, buff and state tables, mostly through skillsOf. Several tests rely on an earlier
 * one having passed, so their order matters.
 */
using TarloData;

namespace Tarlo.Packer.Tables;

/// <summary>The tutorial leads through a fixed adventure: each of its steps must be possible with this team, against these monsters.</summary>
public static partial class TableRules
{
    /// <summary>
    /// The exact order of rooms, in numbers 0, 2, 2, 1, 3. The three battles that findMonsterFault
    /// and findDropFault work with are the two battle rooms and the leader's.
    /// </summary>
    private static readonly int[] _roomsOfTutorial =
        [EnumAdventureRoomType.init, EnumAdventureRoomType.battle, EnumAdventureRoomType.battle, EnumAdventureRoomType.lucky, EnumAdventureRoomType.leader];

    private static void checkFirstAdventure(Rules rules)
    {
        rules.constant(
            nameof(GConstant.guidePlaceId),
            row => row.guidePlaceId == GAdventurePlaceConfig.TUTORIAL,
            $"must be {GAdventurePlaceConfig.TUTORIAL}");
        // Compares the two constants only with each other; the next check fixes the types
        // themselves, and so the length at five.
        rules.constant(
            nameof(GConstant.guideRoomNum),
            row => row.guideRoomNum == row.guideRoomTypeArr.Length,
            "must be the number of entries in guideRoomTypeArr");
        rules.constant(
            nameof(GConstant.guideRoomTypeArr),
            row => row.guideRoomTypeArr.SequenceEqual(_roomsOfTutorial),
            "the tutorial's steps need the rooms 0;2;2;1;3");
        rules.constant(
            nameof(GConstant.guideFirstPlaceArr),
            row => row.guideFirstPlaceArr.Length == 3 && row.guideFirstPlaceArr.Select(id => GAdventurePlaceConfig.getG(id)!.area).Distinct().Count() == 3,
            "needs three places of three areas");
        rules.constant(nameof(GConstant.guideFirstPlaceSize), row => row.guideFirstPlaceSize == 1, "must be 1: a new player's places are small");
        rules.constant(
            nameof(GConstant.guideBlessAttributeArr),
            row => row.guideBlessAttributeArr.Length == 2 && row.guideBlessAttributeArr.All(id => GAdventureBlessingConfig.getG(id)!.effectType == EnumBlessingEffectType.attr),
            "needs two blessings that raise an attribute");
        // The skills are looked at only once the team itself has passed.
        rules.constant(nameof(GConstant.guideSelfSpriteArr), row => findTeamFault(row) ?? findTeamSkillFault(row));
        rules.constant(nameof(GConstant.guideEnemySpriteArr), row => findMonsterFault(row.guideEnemySpriteArr));
        // Registered under the first drop constant, but findDropFault adds up all three, so the
        // cause may lie in the other two.
        rules.constant(nameof(GConstant.guideBattleRoomDrop1), findDropFault);
        // Compared with what the row of level 1 asks for; exactly that amount is enough.
        rules.constant(
            nameof(GConstant.guideAdventureExp),
            row => row.guideAdventureExp >= GAdventureLevelConfig.getG(1)!.advExp,
            "must lift a new player to level 2");
    }

    private static string? findTeamFault(GConstantReadData row)
    {
        // Sorted by row, so that team[0] is the sprite of row 1 in the test of speed below.
        var team = row.guideSelfSpriteArr.Select(id => GSpriteInfoConfig.getG(id)!).OrderBy(species => species.hobbyRow).ToList();
        // Also proves that the team has exactly three members.
        if (!team.Select(species => species.hobbyRow).SequenceEqual([1, 2, 3]))
            return "the tutorial's team stands in the rows 1, 2 and 3";
        var speeds = team.Select(species => species.speed).Order().ToList();
        // With a roundSpeedCorrect of 5, the speeds 100, 111, 122 pass, but 100, 110, 122 fail,
        // since a gap of 10 isn't more than 10. The first half alone would let a tie for slowest
        // through; the gaps catch it.
        if (team[0].speed > speeds[0] || speeds.Zip(speeds.Skip(1)).Any(pair => pair.Second - pair.First <= 2 * row.roundSpeedCorrect))
            return "the sprite of row 1 must be the slowest, and speeds differ by more than twice roundSpeedCorrect";
        var blessed = GAdventurePlaceConfig.getG(row.guidePlaceId)!.blessingWeight.Select(bless => bless[0]);
        // Both sides are sorted, so order doesn't matter, but an element too many on either side
        // fails.
        if (!team.Select(species => species.likeElement).Order().SequenceEqual(blessed.Order()))
            return $"the place {row.guidePlaceId} must bless exactly the elements of this team, or the right card may be locked";
        // The first skill is the one with the lowest skillsort, wherever it stands in skillArr.
        // Each species needs at least one skill here.
        if (team.Exists(species => skillsOf([species.id]).MinBy(skill => skill.skillsort)!.coolround != 0))
            return "the first skill of each must have no cooldown";
        return null;
    }

    private static string? findTeamSkillFault(GConstantReadData row)
    {
        var skills = skillsOf(row.guideSelfSpriteArr).ToList();
        // Counting is enough, because findSkillFault already forbids repeated rows in both fields:
        // three digits in skillrange are the rows 1, 2 and 3.
        if (skills.Exists(skill => skill.skillposition.Length != 3 || skill.skillrange.Count(char.IsDigit) != 3))
            return "all its skills must work from every row at any filled row";
        // Covers the whole run of numbers from Backward to BeatForward, so a special numbered
        // between them is forbidden too.
        if (skills.Exists(skill => skill.specialArr.Any(special => special is >= GGSpecialType.Backward and <= GGSpecialType.BeatForward)))
            return "its skills must not move anybody";
        // Key 0 means no buff and is skipped before the lookup.
        if (skills.Exists(skill => skill.buffKey != 0 && GBattleBuffConfig.getG(skill.buffKey)!.attributeKey >= GAttributeType.HpUp))
            return "its skills must not change the attributes 11 and 12";
        return null;
    }

    private static string? findMonsterFault(int[][] battles)
    {
        var monsters = battles.SelectMany(battle => battle).ToList();
        // Also makes sure that battles[1] and battles[2] exist for the last test.
        if (!battles.Select(battle => battle.Length).SequenceEqual([2, 3, 3]))
            return "the three battles have 2, 3 and 3 monsters";
        // Must come before skillsOf, which reads each species without a test for null and would
        // throw on an unknown id.
        if (monsters.Exists(id => GSpriteInfoConfig.getG(id) == null))
            return "names a species that doesn't exist";
        if (skillsOf(monsters).Any(spoilsNextStep))
            return "a monster can push, imprison or silence, and the next step of the tutorial would be out of reach";
        // Indexes start at 0: battles[1] is the second battle, battles[2] the third.
        if (!announcesBlow(battles[1], 1) || !announcesBlow(battles[2], 3))
            return "the steps answer a heavy blow on row 1 in the second battle, and one on row 3 in the third: each needs a monster with no other skill";
        return null;
    }

    /// <summary>
    /// A skill whose stateKey finds no row has no state: the lookup gives null, which matches
    /// neither type.
    /// </summary>
    private static bool spoilsNextStep(GBattleSkillConfig skill) =>
        skill.specialArr.Any(special => special is GGSpecialType.BeatBack or GGSpecialType.BeatForward)
        || GBattleStateConfig.getG(skill.stateKey)?.type is EnumStateType.imprison or EnumStateType.silence;

    /// <summary>
    /// One monster is enough, but it must have exactly one skill: a hit with a cooldown, aimed at
    /// this row alone. For row 1 the range "1" fits and "1&gt;2" doesn't.
    /// </summary>
    private static bool announcesBlow(int[] battle, int row) => battle.Any(id => GSpriteInfoConfig.getG(id)!.skillArr is [var skill]
        && GBattleSkillConfig.getG(skill) is { type: EnumSkillEffectType.hit, coolround: > 0 } blow && blow.skillrange == row.ToString());

    private static string? findDropFault(GConstantReadData row)
    {
        // All three battles are joined, since the player can spend only after the last one and it
        // doesn't matter which of them paid.
        int[][] drops = [.. row.guideBattleRoomDrop1, .. row.guideBattleRoomDrop2, .. row.guideBattleRoomDrop3];
        // Adds up repeated drops: 100 gold in one battle and 150 in another make 250. A resource
        // that never drops gives 0.
        int sumOf(int resource) => drops.Where(drop => drop[0] == resource).Sum(drop => drop[1]);
        if (!drops.Any(drop => GResConfig.getG(drop[0])!.type == EnumResType.eleSpriteEgg))
            return "the three battles together must give an egg";
        var (step, first) = (GSpriteLevelUpConfig.getG(1)!, GSpriteInfoConfig.getG(row.firstOpenEggSpriteId)!);
        // Three things are paid: gold, the essence of the species' levelUpElement and its anima.
        // Each sum must reach the price in the row of level 1.
        if (sumOf(EnumResId.gold) < step.gold || sumOf(first.levelUpElement) < step.essence || sumOf(first.promoteAnima) < step.anima)
            return "the three battles together must pay the first level of firstOpenEggSpriteId";
        return null;
    }

    /// <summary>
    /// A species named twice is read once. Each species and skill id must have a row, so callers
    /// with unchecked ids test them first.
    /// </summary>
    private static IEnumerable<GBattleSkillConfig> skillsOf(IEnumerable<int> species) =>
        species.Distinct().SelectMany(id => GSpriteInfoConfig.getG(id)!.skillArr).Select(id => GBattleSkillConfig.getG(id)!);
}
