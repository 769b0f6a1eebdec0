/*
 * Checks that PlayerData survives the way into JSON text and back, both directly through Json and
 * through GPlayer's streams. The helper read parses a text, and again writes a save and parses the
 * result, so a test can compare what went in with what came out. Other tests feed handwritten
 * texts to pin down defaults, unknown fields and the path named in an error. GPlayer.data is
 * shared by all players, so tests that use a GPlayer set it first and Dispose clears it.
 */
using System.Text;
using TarloData;

namespace Tarlo.Tests;

/// <summary>The player's save as a text, and back.</summary>
public sealed class SaveTextTests : IDisposable
{
    private readonly LogCapture _log = new();

    public void Dispose()
    {
        // The field is static, so a save left here would be seen by the next test.
        GPlayer.data = null!;
        _log.Dispose();
    }

    private static PlayerData read(string text) => Json.read<PlayerData>(text)!;

    private static PlayerData again(PlayerData save) => read(Json.toText(save));

    /// <summary>A step without a new version is never run.</summary>
    [Fact]
    public void the_last_upgrade_leads_to_the_version_of_today()
    {
        // Finds the steps by reflection, so a new one is checked without being listed here. Each
        // type found has to be creatable without arguments.
        var steps = typeof(PlayerData).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(BaseSaveDataLevelUp))).Select(type => (BaseSaveDataLevelUp)Activator.CreateInstance(type)!);
        // The highest step has to start one version below VERSION. Raising VERSION without adding
        // a step fails here, and so does a step that starts at VERSION or above.
        Assert.Equal(PlayerData.VERSION, steps.Max(step => step.getVersion()) + 1);
    }

    [Fact]
    public void everything_in_a_save_comes_back()
    {
        var filled = new FilledRecord();
        GPlayer.data = filled.make<PlayerData>();
        // The larger key goes in first, so the last assertion can tell kept insertion order from
        // sorting by key.
        GPlayer.data.bag.resDict = new SortMap<int, ResData> { [70003] = new(70003, 1, 2), [70001] = new(70001, 3, 4) };
        var player = new GPlayer();
        string text = Encoding.ASCII.GetString(player.getSaveText());
        // A field that was filled but isn't written under its own name fails here, however deep it
        // lies.
        Assert.All(filled.names, name => Assert.Contains($"\"{name}\":", text));
        Assert.All(text, letter => Assert.InRange(letter, ' ', '~'));

        var file = new BytesWriteStream();
        player.writeToStream(file);
        // With the old save gone, the second text can only be made from what the stream brought.
        GPlayer.data = null!;
        player.loadFromStream(new BytesReadStream(file.getByteArray()));
        // Comparing the two texts covers each written value without naming the fields one by one.
        Assert.Equal(text, Encoding.ASCII.GetString(player.getSaveText()));
        Assert.Equal([70003, 70001], GPlayer.data.bag.resDict.getKeys());
    }

    [Fact]
    public void a_player_without_a_save_writes_nothing_and_reads_nothing()
    {
        // Writing without a save leaves the stream at length 0, and reading that empty stream
        // leaves the data null instead of making a new save.
        var (player, file) = (new GPlayer(), new BytesWriteStream());
        GPlayer.data = null!;
        player.writeToStream(file);
        player.loadFromStream(new BytesReadStream(file.getByteArray()));
        Assert.Equal((0, null), (file.length(), player.getData()));
    }

    [Fact]
    public void a_new_save_has_all_sections_and_their_defaults()
    {
        PlayerData save = again(new PlayerData());
        Assert.Equal((1, 1, 1, 1, 1), (save.adventure.firstAdv, save.adventure.towerLayer.v, save.bag.stoneSortType, save.user.adventureLevelData.level.v, save.user.signData.days.v));
        Assert.Equal([0u, 0, 0, 0, 0, 0], save.sprite.elementSpriteSeed);
        // This section is optional: it stays null after the round trip and isn't filled with a
        // default.
        Assert.Null(save.adventure.areaData);
        Assert.Equal((18, true), (new DispatchAreaData().cellDataMap.Length, new SpriteData().newSprite));
    }

    [Fact]
    public void older_and_newer_saves_load()
    {
        // Both directions in one text: "later" and "x" are unknown and get skipped, nested values
        // included, while the missing adventureLevelData keeps its default level of 1.
        PlayerData save = read("""{"later":{"a":[1,{"b":null}]},"serialID":10300,"user":{"timeData":{"registerTime":5,"x":1}}}""");
        Assert.Equal((5L, 1), (save.user.timeData.registerTime, save.user.adventureLevelData.level.v));
        Assert.Null(save.dispatch.dispatchAreaData);
    }

    [Fact]
    public void the_grid_keeps_its_empty_places()
    {
        var save = new PlayerData();
        // One row with only its middle place set, and one row that is null. The two rows read back
        // must replace the 18 that a new DispatchAreaData starts with, and the nulls must hold
        // their places, since the position in the grid counts.
        save.dispatch.dispatchAreaData = new DispatchAreaData { cellDataMap = [[null, new DispatchCellData { dropID = 7 }, null], null] };
        DispatchCellData?[]?[] rows = again(save).dispatch.dispatchAreaData!.cellDataMap;
        Assert.Equal((2, 3, 7), (rows.Length, rows[0]!.Length, rows[0]![1]!.dropID));
        Assert.True(rows[1] == null && rows[0]![0] == null && rows[0]![2] == null);
    }

    [Fact]
    public void a_sprite_and_its_fighting_copy_share_talents_only_until_the_save_is_loaded()
    {
        var (save, sprite) = (new PlayerData(), new SpriteData());
        sprite.talentData.talentSerialIdList.add(12);
        save.sprite.spriteData.put(sprite.serialID, sprite);
        // Both records point to the same talentData object here. The text writes it out at both
        // places, so loading makes two objects with equal contents, and a later change to one no
        // longer reaches the other.
        save.adventure.curAreaBattleData = new AreaBattleData { adventureSpriteDict = new() { { sprite.serialID, new AdventureSpriteData { talentData = sprite.talentData } } } };
        PlayerData loaded = again(save);
        TalentData own = loaded.sprite.spriteData.get(sprite.serialID)!.talentData, copy = loaded.adventure.curAreaBattleData.adventureSpriteDict.get(sprite.serialID)!.talentData;
        Assert.NotSame(own, copy);
        Assert.Equal(Json.toText(own), Json.toText(copy));
    }

    /// <summary>
    /// The expected path joins field names and map keys with dots, as in spriteData.10001.rare. An
    /// array adds no index: the -1, which doesn't fit an unsigned seed, is reported at
    /// elementSpriteSeed itself. A bare 5 for count fails just like null.
    /// </summary>
    [Theory]
    [InlineData("""{"user":{"energyData":{"count":null}}}""", "user.energyData.count")]
    [InlineData("""{"user":{"energyData":{"count":5}}}""", "user.energyData.count")]
    [InlineData("""{"sprite":{"spriteData":{"10001":{"rare":"S"}}}}""", "sprite.spriteData.10001.rare")]
    [InlineData("""{"sprite":{"elementSpriteSeed":[0,-1]}}""", "sprite.elementSpriteSeed")]
    [InlineData("""{"adventure":{"placeData":{"x":{}}}}""", "adventure.placeData.x")]
    public void a_value_of_the_wrong_kind_fails_the_whole_read(string text, string path) =>
        Assert.Equal(path, Assert.Throws<JsonFormatException>(() => read(text)).path);

    [Fact]
    public void the_archive_tells_the_restores_of_the_day()
    {
        GPlayer.data = new PlayerData();
        (GPlayer.data.user.cloudSave.saveRestoreTimes, GPlayer.data.user.timeData.curServerTime) = (2, 1_700_000_000_000);
        Assert.Equal("""{"times":2,"lastSaveUploadTime":1700000000000}""", Json.toText((GArchiveInfo)new GPlayer().getArchiveInfo()));
    }
}
