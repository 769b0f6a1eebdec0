/*
 * Exercises the logic that sits in the save's records and in SortMap, without a player or a
 * stream. The map tests start from makeSorted, whose keys 3, 1, 2 are out of order on purpose, and
 * walk joins keys and values into one string, so that a single comparison checks order and
 * contents. The other tests cover the resets of a battle run and small derived properties.
 */
using TarloData;

namespace Tarlo.Tests;

/// <summary>What the save's records can do themselves.</summary>
public class SavedRecordTests
{
    private static SortMap<int, string?> makeSorted() => new() { [3] = "c", [1] = "a", [2] = "b" };

    private static string walk(SortMap<int, string?> map)
    {
        string text = "";
        map.forEach((key, value) => text += key + value);
        return text;
    }

    [Fact]
    public void a_sorted_map_keeps_its_own_order()
    {
        var map = makeSorted();
        // Adding a key that exists replaces its value in place: 1 stays between 3 and 2, and the
        // count stays 3.
        map.add(1, "A");
        Assert.Equal(("3c1A2b", 3, "A"), (walk(map), map.count, map.getV(1)));
        // The comparer gets values, not keys. Ordinal order puts "A" before "b" and "c".
        map.sort((a, b) => string.CompareOrdinal(a, b));
        // Sorting happens once and isn't kept up: "0" would come first by value, yet the new entry
        // goes to the end.
        map.add(9, "0");
        Assert.Equal("1A2b3c90", walk(map));
        Assert.True(map.remove(2));
        Assert.False(map.remove(2));
        Assert.Equal("1A3c90", walk(Json.read<SortMap<int, string?>>(Json.toText(map))!));
        // The order is stored as a list of keys beside the dictionary, which is how it survives
        // the text.
        Assert.Equal("""{"dict":{"5":"x"},"kList":[5]}""", Json.toText(new SortMap<int, string?> { [5] = "x" }));
    }

    [Fact]
    public void a_key_without_a_value_is_there_and_the_empty_key_is_refused_whole()
    {
        using var log = new LogCapture { needError = false };
        var map = makeSorted();
        map.add(4, null);
        // A null value counts as an entry for count and contains, but tryGetValue answers false
        // for it.
        Assert.Equal((4, true, false), (map.count, map.contains(4), map.tryGetValue(4, out _)));
        // Key 0 is refused with one logged error and leaves neither a key nor a count behind.
        map.add(0, "zero");
        Assert.Equal((4, false), (map.count, map.contains(0)));
        Assert.Single(log.errors);
    }

    [Fact]
    public void a_run_that_ends_leaves_its_team_and_the_tutorial_takes_it_back()
    {
        var run = new AreaBattleData { placeID = 5, isSendReward = true };
        // The lists are still null in this first reset, which must cope with that and leave them
        // null.
        run.resetRunTimeDataByNormalMode();
        Assert.Equal((0, false, null, null), (run.placeID, run.isSendReward, run.adventureRoomList, run.adventureSpriteSerialIdList));

        run.adventureSpriteSerialIdList = new() { 7, 8 };
        run.stoneCfgIds = new() { 9 };
        run.rowMap.put(7, 2);
        // The normal reset empties the stones but leaves the team and rowMap; the guide reset
        // below empties the team as well and still leaves rowMap.
        run.resetRunTimeDataByNormalMode();
        Assert.Equal((2, 0, 1), (run.adventureSpriteSerialIdList.size(), run.stoneCfgIds.size(), run.rowMap.size()));
        run.resetRunTimeDataByGuideMode();
        Assert.Equal((0, 1), (run.adventureSpriteSerialIdList.size(), run.rowMap.size()));
    }

    [Fact]
    public void small_ones()
    {
        // One Box among the types is enough for isBox; a room with no types set answers false.
        var room = new NormalMonsterInfo { enemyTypes = new() { GEnemyType.Normal, GEnemyType.Box, GEnemyType.Normal } };
        Assert.Equal((true, false, false), (room.isBox, room.isElite, new NormalMonsterInfo().isBox));

        var stone = new StoneData { mainAttribute = new() { tag = 3, srcValue = 12.5f }, secondAttrPackage = new() { { 5, new() { tag = 5, srcValue = 0.1f } } } };
        // The main attribute comes first, then the second ones, each as tag-value and parted by
        // commas.
        Assert.Equal("3-12.5,5-0.1", stone.attr);

        var talent = new TalentInfoData { cfgId = 4, level = 3, bornLevel = 2 };
        TalentInfoData copy = talent.deepCopy();
        Assert.Equal((4, 3, 2), (copy.cfgId, copy.level, copy.bornLevel));
        // A deep copy takes over the talent's values but gets a serialID of its own.
        Assert.NotEqual(talent.serialID, copy.serialID);
        Assert.All(new[] { (0, false), (1, false), (2, true), (3, true), (4, false) }, pair => Assert.Equal(pair.Item2, new GuideGroup { state = pair.Item1 }.isActivable));
    }
}
