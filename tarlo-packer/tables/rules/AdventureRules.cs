/*
 * Checks the adventure tables: areas, places, levels, rooms with place sizes, blessings and
 * challenges. checkAdventure runs one method per topic, and each registers its tests with Rules,
 * either on single rows or on a table as a whole. Many tests compare tables with each other, so
 * the methods first read the other tables into lists that the callbacks share. Sign-in rewards
 * come from rewardsOf, which the bag rules use too.
 */
using TarloData;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    /// <summary>
    /// The areas 1 to 5 carry the number of their element. checkAreas also lists these keys one by
    /// one, so a change here has to be made there as well.
    /// </summary>
    private const int _areas = 5, _markersOfArea = 6;

    private static void checkAdventure(Rules rules)
    {
        checkAreas(rules);
        checkPlaces(rules);
        checkLevels(rules);
        checkRooms(rules);
        checkBlessings(rules);
        rules.each<GAdventureChallengeConfig>(
            row => row.abblityArr.Distinct().Count() == row.abblityArr.Length,
            "abblityArr: the difficulties must differ");
    }

    private static void checkAreas(Rules rules)
    {
        // Read once into a list, because the callbacks below count and filter these places again
        // for each area.
        var places = rules.rows<GAdventurePlaceConfig>().ToList();
        foreach (int key in new[] { 1, 2, 3, 4, 5, GAdventureAreaConfig.TUTORIAL })
        {
            bool isTutorial = key == GAdventureAreaConfig.TUTORIAL;
            rules.table<GAdventureAreaConfig>(() => GAdventureAreaConfig.getG(key) != null, $"needs the area {key}");
            // The tutorial's area gets by with one place, the others need two. The foreach
            // variable is new in each round, so each callback keeps its own key.
            rules.table<GAdventurePlaceConfig>(
                () => places.Count(place => place.area == key) >= (isTutorial ? 1 : 2),
                $"area {key} needs {(isTutorial ? "its place" : "two places or more")}");
        }
        rules.each<GAdventureAreaConfig>(area =>
        {
            // Areas above 5, such as the tutorial's, are held to none of the rules below.
            if (area.key > _areas)
                return null;
            if (area.attributeType != area.key)
                return "attributeType: areas 1 to 5 have the number of their element";
            if (new[] { area.iconUrl, area.headlineUrl, area.proBgUrl, area.proUrl, area.levelBgUrl }.Contains(""))
                return "areas 1 to 5 need all their pictures";
            // Takes the open species of the element and strikes out those held by any place of the
            // area; one left over is a fault. With 21 and 22 open and places that hold only 21, 22
            // remains. This relies on the check above that the area's key is its element.
            var wished = rules.rows<GSpriteInfoConfig>().Where(row => row.isOpen == 1 && row.likeElement == area.key).Select(row => row.id);
            if (wished.Except(places.Where(place => place.area == area.key).SelectMany(place => place.spriteId)).Any())
                return "its places must hold all open species of the element, since the player's wish is chosen from them";
            return null;
        });
    }

    private static void checkPlaces(Rules rules)
    {
        rules.each<GAdventurePlaceConfig>(place =>
        {
            // Whole-number division splits the key: 304 is area 3, marker 4. 300 and 307 fail,
            // since the markers run from 1 to 6, and 304 fails too if the row names another area.
            bool isOnMap = place.key / 100 == place.area && place.key % 100 is >= 1 and <= _markersOfArea;
            if (place.key != GAdventurePlaceConfig.TUTORIAL && !isOnMap)
                return "key: is area × 100 + 1 to 6, like the markers on the map";
            // Counts different elements, not entries: four entries pass if two of them share an
            // element. Each entry must hold at least one number.
            if (place.blessingWeight.Select(bless => bless[0]).Distinct().Count() != 3)
                return "blessingWeight: needs three different elements";
            return null;
        });
    }

    private static void checkLevels(Rules rules)
    {
        var levels = rules.rows<GAdventureLevelConfig>().ToList();
        // Max throws on an empty table, so both level tables need rows before this runs.
        int topSprite = rules.rows<GSpriteLevelUpConfig>().Max(row => row.level), topStone = rules.rows<GStoneLevelConfig>().Max(row => row.level);
        var signed = rules.rows<GActivitySignConfig>().SelectMany(rewardsOf).ToList();
        rules.each<GAdventureLevelConfig>(row =>
        {
            // Compares with the row one level lower. Equal caps pass; without such a row, as at
            // level 1, there is nothing to compare.
            if (levels.Find(other => other.level == row.level - 1) is { } below
                && (below.maxSpriteLevel > row.maxSpriteLevel || below.maxSpriteSpace > row.maxSpriteSpace || below.maxEnhanceLevel > row.maxEnhanceLevel))
                return "the three caps never fall";
            if (row.maxSpriteLevel > topSprite)
                return $"maxSpriteLevel: sprites end at level {topSprite}";
            if (row.maxEnhanceLevel > topStone)
                return $"maxEnhanceLevel: stones end at level {topStone}";
            if (row.level == 1 && (row.maxSpriteLevel < 2 || row.maxSpriteSpace < 30))
                return "level 1 allows sprite level 2 and 30 sprites";
            if (row.minDispatchLevel > row.level)
                return "minDispatchLevel: is above the level";
            // Looks for the first sign-in reward that this level has no amount for. Only the first
            // two numbers must agree: a reward [1, 7, 50] is served by an entry that starts with 1
            // and 7, whatever follows.
            if (signed.Find(reward => !row.signResNumArr.Any(amount => amount[0] == reward[0] && amount[1] == reward[1])) is { } missing)
                return $"signResNumArr: has no amount for {missing[0]}/{missing[1]}, which blocks that day of the sign-in";
            return null;
        });
    }

    private static void checkRooms(Rules rules)
    {
        var rooms = rules.rows<GAdventureRoomConfig>().ToList();
        rules.each<GAdventureRoomConfig>(row => row.id != 1 || row.type == EnumAdventureRoomType.init, "type: room 1 is the way in (0)");
        // SequenceEqual also compares the order, so the rows must stand as 1, 2, 3 with no gap or
        // extra row.
        rules.table<GAdventurePlaceSizeConfig>(
            () => rules.rows<GAdventurePlaceSizeConfig>().Select(row => row.key).SequenceEqual([1, 2, 3]),
            "needs the sizes 1 to 3");
        rules.each<GAdventurePlaceSizeConfig>(size =>
        {
            // A size uses the rooms 1 to roomNum, so one gap in that range is a fault.
            if (Enumerable.Range(1, size.roomNum).Any(id => !rooms.Exists(room => room.id == id)))
                return "roomNum: AdventureRoom lacks a row for one of its rooms";
            // For a roomNum of 1 or more, the check above has shown that this row exists. In the
            // other order, a missing room would throw instead of being reported.
            if (rooms.Find(room => room.id == size.roomNum)!.type != EnumAdventureRoomType.leader)
                return "roomNum: the last room must be a leader's";
            // Size 1 is exempt and may have a finishCount of 0.
            if (size.key > 1 && size.finishCount <= 0)
                return "finishCount: must be above 0";
            if (size.weight <= 0)
                return "weight: must be above 0";
            if (size.power > GConstant.maxPowrCount)
                return "power: is more energy than a player can have";
            return null;
        });
    }

    private static void checkBlessings(Rules rules)
    {
        rules.each<GAdventureBlessingConfig>(row =>
        {
            if (row.key == 1 && row is not { effectType: EnumBlessingEffectType.cure, attributeId: GAttributeType.Hp })
                return "heals (effectType 1, attributeId 1): it is always the middle card";
            // Only blessings that raise an attribute are bound to this range; other effects may
            // carry any attributeId.
            if (row.key != 1 && row.effectType == EnumBlessingEffectType.attr && row.attributeId is < GAttributeType.Speed or > GAttributeType.Toughness)
                return "attributeId: must be 4 to 9";
            return null;
        });
        for (int attribute = GAttributeType.Speed; attribute <= GAttributeType.Toughness; attribute++)
        {
            // A for loop has one variable for all its rounds. Without this copy, a callback that
            // runs after the loop would test attribute 10 instead of its own.
            int wanted = attribute;
            // Both weights must be above 0 in the same row; two rows with one each don't make up
            // for it.
            rules.table<GAdventureBlessingConfig>(
                () => rules.rows<GAdventureBlessingConfig>().Any(row => row.attributeId == wanted && row.weight > 0 && row.refreshWeight > 0),
                $"no blessing raises attribute {wanted}");
        }
    }
}
