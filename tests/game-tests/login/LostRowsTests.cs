using System.Text;
using System.Text.Json.Nodes;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>Today's tables lack what a save names. That is the same as a save that names what they never had.</summary>
public sealed class LostRowsTests : IDisposable
{
    private const int _lost = 9000, _level = 20;

    /// <summary>Changes to a save whose owner is in the third room of an adventure; most end that first.</summary>
    private static readonly Dictionary<string, Action<JsonNode>> _changes = new()
    {
        ["the run's place"] = save => save["adventure"]!["curAreaBattleData"]!["placeID"] = _lost,
        ["the run's rooms"] = save => renameKeysAndIds(save["adventure"]!["curAreaBattleData"]!["adventureRoomList"]!, "ID"),
        ["the run's monsters"] = save => renameKeysAndIds(save["adventure"]!["curAreaBattleData"]!["adventureRoomList"]!, "monsterIDs"),
        ["all places"] = inTown(save => renameKeysAndIds(save["adventure"]!, "placeData", "gameLevelingPlaceMap")),
        ["an auto-run's place"] = inTown(save => save["adventure"]!["gameLevelingData"] = JsonNode.Parse($$"""
            {"gameLevelingPlaceMap":{"{{_lost}}":2},"curGameLevelingData":{"placeID":{{_lost}},"size":2,"startTime":0},"state":2}
            """)),
        ["challenges"] = inTown(save => rename(save, "challengeId", [.. Enumerable.Range(1, 40)])),
        ["a whole land"] = inTown(save => renameKeysAndIds(save["adventure"]!, "areaData")),
        ["species"] = save => rename(save, "spriteCfgId", 102, 401, 303),
        ["all species"] = inTown(save => rename(save, "spriteCfgId", [.. Enumerable.Range(100, 600)])),
        ["stones"] = inTown(save => rename(save, "stoneCfgId", 1, 2, 3, 4)),
        ["talents"] = inTown(save => rename(save["sprite"]!, "cfgId", [.. Enumerable.Range(1, 30)])),
        ["resources"] = inTown(save => renameKeysAndIds(save["bag"]!["resDict"]!, "dict", "kList", "resID")),
        ["wares"] = inTown(save => rename(save, "saleID", [.. Enumerable.Range(1, 60)])),
        ["achievements"] = inTown(save => renameKeysAndIds(save["achievement"]!, "achievementTypeDict", "achievementGetStateDict", "achievementPageProgressDict")),
        ["the highest levels"] = inTown(save =>
        {
            rename(save, "level", [.. Enumerable.Range(5, 90)]);
            rename(save, "dispatchLevel", [.. Enumerable.Range(1, 90)]);
            rename(save, "towerLayer", [.. Enumerable.Range(1, 90)]);
        }),
    };

    private readonly string _data = Directory.CreateTempSubdirectory("lost").FullName;

    public static TheoryData<string> changes => [.. _changes.Keys];

    public void Dispose() => Directory.Delete(_data, true);

    private static Action<JsonNode> inTown(Action<JsonNode> change) => save =>
    {
        save["adventure"]!["curAreaBattleData"]!["placeID"] = 0;
        change(save);
    };

    private static JsonNode lose(JsonNode id) => id is JsonObject masked ? new JsonObject { ["v"] = masked["v"]!.GetValue<int>() + _lost } : id.GetValue<int>() + _lost;

    /// <summary>Changes those of the ids that stand under this name, anywhere in the tree.</summary>
    private static void rename(JsonNode? node, string name, params int[] ids)
    {
        if (node is JsonObject record)
        {
            if (record[name] is { } id && ids.Contains((id is JsonObject masked ? masked["v"]! : id).GetValue<int>()))
                record[name] = lose(id);
            foreach (var entry in record)
                rename(entry.Value, name, ids);
        }
        else if (node is JsonArray list)
            foreach (JsonNode? entry in list)
                rename(entry, name, ids);
    }

    /// <summary>Changes all ids under these names: numbers, lists of them, and keys.</summary>
    private static void renameKeysAndIds(JsonNode? node, params string[] names)
    {
        if (node is JsonArray list)
            foreach (JsonNode? entry in list)
                renameKeysAndIds(entry, names);
        if (node is not JsonObject record)
            return;
        foreach (var (name, value) in record.ToArray())
        {
            renameKeysAndIds(value, names);
            if (names.Contains(name) && value != null)
                record[name] = value switch
                {
                    JsonObject map => new JsonObject(map.Select(entry => KeyValuePair.Create((int.Parse(entry.Key) + _lost).ToString(), entry.Value?.DeepClone()))),
                    JsonArray ids => new JsonArray([.. ids.Select(id => lose(id!))]),
                    _ => lose(value),
                };
        }
    }

    private void write(Action<JsonNode> change)
    {
        byte[] file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "login", "saves", "fifteen-species.bin"));
        JsonNode save = JsonNode.Parse(Player.unpackText(file[1..]))!;
        change(save);
        Directory.CreateDirectory(_data + "/player_3");
        File.WriteAllBytes(_data + "/player_3/offlinePlayer.bin", [file[0], .. Player.packText(Encoding.UTF8.GetBytes(save.ToJsonString()))]);
        // A save opens only on the machine that wrote it.
        File.WriteAllText(_data + "/preferences.json", new JsonObject { ["deviceId"] = (string)save["saveDid"]! }.ToJsonString());
    }

    [Theory]
    [MemberData(nameof(changes))]
    public void TheTownAndItsScreensOpen(string change)
    {
        write(_changes[change]);
        using RunningGame game = new RunningGame(_data, showsLoading: true).enter();
        game.play("UIScene/UINavigation");
        Assert.NotEmpty(GPlayer.data.shop.saleMap);
        // Some screens open from a level on.
        foreach (AdventureAreaData area in GPlayer.data.adventure.areaData)
            area.level = Math.Max(_level, area.level);
        ResUtils.onAddRes(new ResData(80001, 1, EnumResType.eleSpriteEgg));
        game.host.run(600);
        foreach (object[] screen in TownTests.screens)
        {
            foreach (string step in (string[])screen[1])
            {
                // On the map the places on offer lie anywhere, also in front of the lands.
                if (step == "UIAdventure/place5_1")
                    BoardAdventurePlaceDetailLogic.show(new BoardAdventurePlaceDetailData { placeId = AdventureSystemUtils.getCurAdventurePlaceIdList()[0] }, null);
                else if (step == "UIAdventure/areaFire")
                    BoardAdventureAreaDetailLogic.show(new BoardAdventureAreaDetailData { areaId = GElementType.Flame }, null);
                else
                    Hand.tap(step);
                game.host.run(600);
            }
            Assert.True(Hand.sees((string)screen[0]), screen[0] + " didn't open");
            GameC.fgui.removeAll([EnumViewType.Board]);
            EventChangeModuleData.create(EnumViewModuleType.adventure).dispatch();
            game.host.run(600);
        }
        Assert.Empty(game.errors);
    }

    [Fact]
    public void ARunWithoutItsPlaceEndsAndPays()
    {
        int gold = 0, carried = 0;
        write(save =>
        {
            _changes["the run's place"](save);
            gold = (int)save["user"]!["currency"]!["gold"]!["v"]!;
            carried = save["adventure"]!["curAreaBattleData"]!["adventureBagDict"]!.AsObject().Sum(entry => (int)entry.Value!["resID"]! == EnumResId.gold ? (int)entry.Value["count"]!["v"]! : 0);
        });
        using RunningGame game = new RunningGame(_data).enter();
        Assert.True(carried > 0);
        Assert.Equal((gold + carried, 0, EnumBattleModeType.none), (UserSystemUtils.getGold(), GPlayer.data.adventure.curAreaBattleData.placeID, BattleSystemUtils.battleMode));
        Assert.Contains(EmailSystemUtils.getAllEmails(), mail => mail.title == "冒险提前结束了");
    }

    /// <summary>What nobody knows any more stays in the save, is told of once, and comes back with the tables that know it.</summary>
    [Fact]
    public void WhatIsUnknownWaitsForTablesThatKnowIt()
    {
        write(save =>
        {
            rename(save, "spriteCfgId", 102, 401);
            rename(save, "stoneCfgId", 1);
        });
        int sprites, stones, level, letters;
        long best;
        using (new RunningGame(_data).enter())
        {
            (sprites, stones, letters) = (GPlayer.data.kept.sprites.size(), GPlayer.data.kept.stones.size(), EmailSystemUtils.getAllEmails().size());
            SpriteData kept = GPlayer.data.kept.sprites.MaxBy(sprite => sprite.level.v)!;
            (best, level) = (kept.serialID, kept.level);
            Assert.True(sprites > 0 && stones > 0 && level > 1);
            Assert.Null(SpriteSystemUtils.getSpriteDataBySerialId(best));
            Assert.DoesNotContain(best, GPlayer.data.sprite.spriteSerialIdList);
            Assert.False(AdventureSystemUtils.isInTeam(best));
            foreach (StoneData stone in GPlayer.data.bag.stoneDict.dict)
                Assert.All(stone.spriteSerialIdList, id => Assert.NotNull(SpriteSystemUtils.getSpriteDataBySerialId(id)));
        }
        using (new RunningGame(_data).enter())
        {
            Assert.Equal((sprites, letters), (GPlayer.data.kept.sprites.size(), EmailSystemUtils.getAllEmails().size()));
            foreach (SpriteData sprite in GPlayer.data.kept.sprites)
                sprite.spriteCfgId -= _lost;
            foreach (StoneData stone in GPlayer.data.kept.stones)
                stone.stoneCfgId -= _lost;
        }
        using (new RunningGame(_data).enter())
        {
            Assert.Equal((0, 0), (GPlayer.data.kept.sprites.size(), GPlayer.data.kept.stones.size()));
            Assert.Equal((level, true), (SpriteSystemUtils.getSpriteDataBySerialId(best)!.level.v, GPlayer.data.sprite.spriteSerialIdList.contains(best)));
        }
    }

    [Fact]
    public void AboveTheHighestLevelTheLastOnesRewardsArePaid()
    {
        write(_changes["the highest levels"]);
        using RunningGame game = new RunningGame(_data).enter();
        Assert.True(UserSystemUtils.getAdventureLevelData().level > UserSystemUtils.getMaxAdventureLevel());
        foreach (Action reward in (Action[])[
            () => EventSignData.create(false, false, 0).dispatch(),
            () => EventGetMoreGoldByAdData.create().dispatch(),
            () =>
            {
                int exp = 0;
                AdventureGameLevelingUtils.refreshGameLevelingData();
                UserSystemUtils.sendReward(AdventureGameLevelingUtils.getGameLevelingReward(GPlayer.data.adventure.gameLevelingData.gameLevelingPlaceMap.getSortedMapKeys()[0], ref exp));
                Assert.True(exp > 0);
            }])
        {
            int before = worth();
            reward();
            Assert.True(worth() > before);
        }
        foreach (DispatchCellData? cell in GPlayer.data.dispatch.dispatchAreaData!.cellDataMap[^1]!)
            if (cell != null)
                Assert.All(DispatchSystemUtils.getDispatchCellDropResData(cell.serialID)!, drop => Assert.True(drop.count > 0));

        static int worth() => UserSystemUtils.getGold() + UserSystemUtils.getDiamond() + GPlayer.data.bag.resDict.dict.Sum(res => res.count.v);
    }
}
