using Microsoft.Data.Sqlite;

namespace Tarlo.Tests;

/// <summary>What the service keeps, after whatever happens to its files.</summary>
public sealed class StorageTests : IAsyncLifetime
{
    private const string _gifts = """{"codes":{"SPRING":[{"resType":1,"configId":"10001","count":5}]}}""";

    private ServiceFixture _service = null!;

    public async Task InitializeAsync() => _service = await ServiceFixture.startAsync();

    public async Task DisposeAsync() => await _service.DisposeAsync();

    private string path(string name) => Path.Combine(_service.folder, name);

    /// <summary>What the service knows of its players and from its keeper.</summary>
    private async Task<(int state, int adult, int gift, int mails)> look()
    {
        var identity = await _service.post("/game/user/idStatus", "u", new { });
        return ((int)identity["state"]!, (int)identity["adult"]!, (int)(await _service.post("/game/receivePack", "u", new { code = "SPRING" }))["code"]!,
            (await _service.post("/game/email", "u", new { eid = 0 }))["data"]!.AsArray().Count);
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("empty")]
    [InlineData("cut")]
    [InlineData("random")]
    [InlineData("folder")]
    public async Task whichever_file_is_damaged_players_and_lists_are_all_there(string how)
    {
        await _service.post("/game/user/verify", "u", new { name = "王小明", card = "11010120000101001X" });
        File.WriteAllText(path("gifts.json"), _gifts);
        File.WriteAllText(path("mails.json"), """{"mails":[{"id":1,"expire_time":4102444800},{"id":2,"expire_time":4102444800}]}""");
        await _service.restartAsync();
        Assert.Equal((0, 1, 0, 2), await look());
        foreach (string name in (string[])["service.db", "gifts.json", "mails.json"])
            // The second start finds what the first has left.
            foreach (Action? between in (Action?[])[() => damage(path(name), how), null])
            {
                await _service.restartAsync(between);
                Assert.Equal((name, (0, 1, 0, 2)), (name, await look()));
            }
    }

    [Fact]
    public async Task a_database_that_cannot_be_opened_now_is_told_and_stays()
    {
        await _service.post("/game/user/verify", "u", new { name = "王小明", card = "11010120000101001X" });
        await Assert.ThrowsAsync<IOException>(() => _service.restartAsync(block));
        unblock();
        await _service.restartAsync();
        Assert.Equal(0, (int)(await _service.post("/game/user/idStatus", "u", new { }))["state"]!);
        Assert.Empty(Directory.GetFiles(_service.folder, "*.bad"));
    }

    private SqliteConnection? _other;

    private void block()
    {
        _other = new SqliteConnection($"Data Source={path("service.db")};Pooling=false");
        _other.Open();
        using SqliteCommand command = _other.CreateCommand();
        command.CommandText = "PRAGMA locking_mode = EXCLUSIVE; BEGIN EXCLUSIVE; CREATE TABLE other (a)";
        command.ExecuteNonQuery();
    }

    private void unblock() => _other!.Dispose();

    private static void damage(string file, string how)
    {
        byte[] bytes = File.ReadAllBytes(file);
        File.Delete(file);
        switch (how)
        {
            case "empty": File.WriteAllBytes(file, []); break;
            case "cut": File.WriteAllBytes(file, bytes[..(bytes.Length / 3)]); break;
            case "random":
                new Random(1).NextBytes(bytes);
                File.WriteAllBytes(file, bytes);
                break;
            case "folder": Directory.CreateDirectory(file + "/full"); break;
        }
    }
}
