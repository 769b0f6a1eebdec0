using System.Text.Json.Nodes;

namespace Tarlo.Tests;

public sealed class OldSaveTests : IDisposable
{
    private const int _videos = 77, _gold = 500, _eggsCountedSince = 6;

    private readonly string _data = Directory.CreateTempSubdirectory("old").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Theory]
    [InlineData(1, true)]
    [InlineData(2, true)]
    [InlineData(4, true)]
    [InlineData(5, false)]
    [InlineData(PlayerData.VERSION, false)]
    public void AnOldSaveIsBroughtUpToDate(int version, bool beginsAnew)
    {
        string uuid;
        using (RunningGame first = new RunningGame(_data).enter())
        {
            uuid = GPlayer.data.saveUuid;
            GPlayer.data.user.adData.recordData.totalCount = _videos;
            GPlayer.data.user.currency.gold = _gold;
            GPlayer.data.sprite.spriteEggBaseCountList.clear();
        }
        string path = _data + "/player_3/offlinePlayer.bin";
        byte[] bytes = File.ReadAllBytes(path);
        bytes[0] = (byte)(0x40 + version);
        File.WriteAllBytes(path, bytes);
        // Old programs wrote none, and with it a single changed byte is damage.
        File.Delete(path + ".copy");

        using RunningGame game = new RunningGame(_data).enter();
        PlayerData save = GPlayer.data;
        Assert.Equal((_videos, beginsAnew ? 0 : _gold, !beginsAnew), (save.user.adData.recordData.totalCount, save.user.currency.gold.v, save.saveUuid == uuid));
        Assert.Equal((PlayerData.VERSION, version < _eggsCountedSince ? GElementType.size : 0), (GameC.player.curVersion, save.sprite.spriteEggBaseCountList.size()));
        // What a new player begins with is there, also where the save was replaced.
        Assert.Equal(GConstant.baseSpriteArr.Order(), save.sprite.spriteData.Select(sprite => sprite.spriteCfgId).Order());
        Assert.Equal((3, UserSystemUtils.getMaxEnergy()), (save.adventure.placeData.size(), UserSystemUtils.getEnergy()));
        Assert.Empty(game.errors);
    }

    /// <summary>
    /// Twelve days of a player who knew fifteen species; and five of one who was told hints, and whom an egg offered a second draw.
    /// Both were left in the third room of an adventure.
    /// </summary>
    [Theory]
    [InlineData("fifteen-species")]
    [InlineData("second-draw")]
    public void AnEarlierGamesSaveOpensWithEverythingItHad(string name)
    {
        byte[] file = File.ReadAllBytes(Path.Combine(AppContext.BaseDirectory, "login", "saves", name + ".bin"));
        // Only the tables are newer here. What an upgrade changes on purpose is another question.
        file[0] = 0x40 + PlayerData.VERSION;
        Directory.CreateDirectory(_data + "/player_3");
        File.WriteAllBytes(_data + "/player_3/offlinePlayer.bin", file);
        JsonNode before = JsonNode.Parse(Player.unpackText(file[1..]))!;
        // A save opens only on the machine that wrote it.
        File.WriteAllText(_data + "/preferences.json", new JsonObject { ["deviceId"] = (string)before["saveDid"]! }.ToJsonString());

        // What isn't kept any more.
        before["adventure"]!.AsObject().Remove("toldHints");
        foreach (var (_, sprite) in before["sprite"]!["spriteData"]!.AsObject())
            sprite!.AsObject().Remove("secondDraw");

        // It is written anew in between.
        new RunningGame(_data).enter().Dispose();
        using RunningGame game = new RunningGame(_data).enter();
        JsonNode after = JsonNode.Parse(GameC.player.getSaveText())!;
        foreach (string part in (string[])["sprite", "bag", "adventure", "achievement", "user", "guide", "email", "pvp", "dispatch", "shop"])
            Assert.Empty(findLost(before[part], after[part], part));
        // And the tables still know what it names.
        Assert.All(GPlayer.data.sprite.spriteData, sprite =>
        {
            Assert.Empty(sprite.stoneDict.getSortedMapKeys().Except(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.stoneShape));
            Assert.All(sprite.talentData.talentDict, talent => Assert.NotNull(GSpriteTalentConfig.getG(talent.cfgId)));
        });
        Assert.Empty(game.errors);
    }

    /// <summary>The places at which the later tree lacks what the earlier one holds.</summary>
    private static IEnumerable<string> findLost(JsonNode? before, JsonNode? after, string path) => (before, after) switch
    {
        (JsonObject old, JsonObject now) => old.SelectMany(entry => findLost(entry.Value, now[entry.Key], path + "/" + entry.Key)),
        (JsonArray old, JsonArray now) => old.SelectMany((entry, i) => findLost(entry, i < now.Count ? now[i] : null, path + "/" + i)),
        _ => JsonNode.DeepEquals(before, after) ? [] : [$"{path}: {before} → {after}"],
    };
}
