using TarloData;

namespace Tarlo.Tests;

/// <summary>What is derived from the tables after loading. Each index is built twice, as by a second load.</summary>
public class IndexTests
{
    private static IntObjectMap<T> mapOf<T>(Func<T, int> keyOf, params T[] rows) where T : BaseConfig
    {
        var map = new IntObjectMap<T>(rows.Length);
        foreach (T row in rows)
            map.put(keyOf(row), row);
        return map;
    }

    private static void build<T>() where T : IConfigEx, new()
    {
        new T().onInit();
        new T().onInit();
    }

    private static int[] items(SList<int>? list) => list == null ? [] : [.. Enumerable.Range(0, list.size()).Select(i => list[i])];

    [Fact]
    public void a_floor_allows_the_highest_area_level_up_to_it()
    {
        GConstant.baseAreaLevelLimit = 6;
        GTowerConfig.setGDic(mapOf(row => row.key, new GTowerConfig { key = 4 }, new() { key = 3, maxAreaLevel = 8, spriteNum = 5 }, new() { key = 1, maxAreaLevel = 5 }, new() { key = 2 }));
        build<GTowerConfigEx>();
        Assert.Equal([6, 6, 8, 8], Enumerable.Range(1, 4).Select(GTowerConfigEx.towerAreaLevelDict.get));
        Assert.Equal((1, 5), (GTowerConfigEx.spriteCountLimitSMap.size(), GTowerConfigEx.spriteCountLimitSMap.get(3)));
    }

    [Fact]
    public void a_place_favours_the_elements_of_its_blessings()
    {
        GAdventurePlaceConfig.setGDic(mapOf(row => row.key, new GAdventurePlaceConfig { key = 101, blessingWeight = [[3, 50], [1, 30], [5, 20]] }));
        build<GAdventurePlaceConfigEx>();
        Assert.Equal([3, 1, 5], items(GAdventurePlaceConfigEx.placeBlessSMap.get(101)));
    }

    [Fact]
    public void steps_of_the_tutorial_stand_in_order_whatever_the_file_says()
    {
        GGuideConfig.setGDic(mapOf(row => row.key, new GGuideConfig { key = 1003, groupIndex = 10, time = 2 }, new() { key = 1001, groupIndex = 10, time = 3 },
            new() { key = 1002, groupIndex = 10, preGuideId = 1001 }, new() { key = 201, groupIndex = 2 }));
        build<GGuideConfigEx>();
        Assert.Equal([1001, 1002, 1003], items(GGuideConfigEx.guideGroupDict.get(10)));
        Assert.Equal([1003], items(GGuideConfigEx.interruptGuidableList));
        Assert.Equal([1001], items(GGuideConfigEx.operateBoardGuidableList));
        Assert.Equal(1002, GGuideConfigEx.linkGuideDict.get(1001));
    }

    [Fact]
    public void achievements_are_found_by_what_they_count_and_their_page()
    {
        GAchievementConfig.setGDic(mapOf(row => row.key, new GAchievementConfig { key = 1, type = 7 }, new() { key = 2, type = 7 }, new() { key = 3, type = 8 }));
        GAchievementTabConfig.setGDic(mapOf(row => row.key, new GAchievementTabConfig { key = 1, achievementId = [1, 3] }, new() { key = 2, achievementId = [2] }));
        build<GAchievementConfigEx>();
        Assert.Equal(2, GAchievementConfigEx.typeGroupDict.get(7)!.size());
        Assert.Null(GAchievementConfigEx.typeGroupDict.get(9));
        Assert.Equal([1, 2, 1], new[] { 1, 2, 3 }.Select(GAchievementConfigEx.idPageDict.get));
    }

    [Fact]
    public void species_stand_under_their_element_whether_or_not_eggs_hold_them()
    {
        GSpriteInfoConfig.setGDic(mapOf(row => row.id, new GSpriteInfoConfig { id = 101, likeElement = 1, isOpen = 1 }, new() { id = 901, likeElement = 1 }, new() { id = 201, likeElement = 2 }));
        build<GSpriteInfoConfigEx>();
        Assert.Equal([101, 901], items(GSpriteInfoConfigEx.elfSameElementDict.get(1)).Order());
    }

    [Fact]
    public void egg_counters_are_those_of_the_three_rarest()
    {
        GRareTypeConfig.setGDic([.. Enumerable.Range(0, 8).Select(id => new GRareTypeConfig { id = id, baseCount = id * 10 })]);
        build<GRareTypeConfigEx>();
        Assert.Equal([(50, 0), (60, 1), (70, 2)], new[] { GRareType.S, GRareType.SS, GRareType.SSS }.Select(rare => (GRareTypeConfigEx.rareBaseCount.get(rare), GRareTypeConfigEx.rareIndex.get(rare))));
    }

    [Fact]
    public void the_tutorials_battles_are_rooms_2_3_and_5()
    {
        GConstant.guideEnemySpriteArr = [[1, 2], [3], [4]];
        (GConstant.guideBattleRoomDrop1, GConstant.guideBattleRoomDrop2, GConstant.guideBattleRoomDrop3) = ([[10001, 1]], [], [[10001, 3]]);
        build<GConstantEx>();
        Assert.Equal([0, 0, 2, 1, 0, 1], Enumerable.Range(0, 6).Select(room => GConstantEx.guideRoomMonsterIDs[room].Length));
        Assert.Same(GConstant.guideBattleRoomDrop3, GConstantEx.guideRoomDropList[5]);
        Assert.Equal(6, GConstantEx.guideRoomDropList.size());
    }

    [Fact]
    public void a_text_comes_in_the_players_language_or_is_its_own_key()
    {
        using var log = new LogCapture { needError = false };
        var texts = new SMap<string, GLanguageConfig>(2);
        texts.put("hello", new GLanguageConfig { key = "hello", zh_CN = "你好", en_US = "" });
        GLanguageConfig.setGDic(texts);
        int language = CommonSetting.languageType;
        try
        {
            string[] read(int type)
            {
                CommonSetting.languageType = type;
                return [GLanguageConfig.getText("hello"), GLanguageConfig.getText("other"), GLanguageConfig.getText("")];
            }
            Assert.Equal(["你好", "other", ""], read(GLanguageType.Zh_CN));
            Assert.Equal(["", "other", ""], read(GLanguageType.En_US));
            Assert.Equal(["hello", "other", ""], read(4));
            Assert.Contains("找不到LanguageConfig", log.errors[0]);
        }
        finally
        {
            CommonSetting.languageType = language;
        }
    }
}
