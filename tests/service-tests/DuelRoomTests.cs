using System.Globalization;
using System.Net;
using System.Text.Json.Nodes;
using Tarlo.Service.Duels;
using TarloEngine;

namespace Tarlo.Tests;

public class DuelRoomTests
{
    [Fact]
    public async Task two_players_meet_by_a_code_and_see_each_others_profiles()
    {
        await using var service = await ServiceFixture.startAsync();
        JsonNode room = (await ask(service, "one", new { op = "create", name = "甲", profile = "first", properties = "v1" }))["room"]!;
        string code = (string)room["id"]!;
        Assert.Equal("v1", (string)(await ask(service, "two", new { op = "find", roomId = code }))["room"]!["properties"]!);
        var joined = await ask(service, "two", new { op = "join", roomId = code, name = "乙", profile = "second" });
        Assert.Equal("first", (string)joined["room"]!["players"]![0]!["profile"]!);
        Assert.NotEqual((string)joined["playerId"]!, (string)room["ownerId"]!);
        await ask(service, "one", new { op = "watch", profile = "changed" });
        Assert.Equal("changed", (string)(await ask(service, "two", new { op = "watch", profile = "second" }))["room"]!["players"]![0]!["profile"]!);
    }

    [Theory]
    [InlineData(" {0}\r\n")]
    [InlineData("{0:0 0 0 0 0 0}")]
    [InlineData("【{0}】是我的对决码，快来与我一战吧！")]
    [InlineData("小明 20:15：【{0}】是我的对")]
    public async Task a_code_is_known_however_it_comes(string form)
    {
        await using var service = await ServiceFixture.startAsync();
        string code = (string)(await ask(service, "one", new { op = "create" }))["room"]!["id"]!;
        string typed = string.Format(CultureInfo.InvariantCulture, form, int.Parse(code));
        string inFullWidth = string.Concat(typed.Select(static letter => char.IsAsciiDigit(letter) ? (char)(letter - '0' + '０') : letter));
        Assert.Equal(code, (string)(await ask(service, "two", new { op = "find", roomId = inFullWidth }))["room"]!["id"]!);
        Assert.Equal(0, (int)(await ask(service, "two", new { op = "join", roomId = typed }))["result"]!);
    }

    [Fact]
    public async Task each_refusal_has_its_number()
    {
        await using var service = await ServiceFixture.startAsync();
        string code = (string)(await ask(service, "one", new { op = "create" }))["room"]!["id"]!;
        await expect("one", new { op = "create" }, CLDuelResponseData.ALREADY_IN_ROOM);
        await expect("two", new { op = "join", roomId = "1" }, CLDuelResponseData.NO_ROOM);
        await expect("two", new { op = "watch" }, CLDuelResponseData.NO_ROOM);
        await expect("two", new { op = "join", roomId = code }, 0);
        await expect("three", new { op = "join", roomId = code }, CLDuelResponseData.ROOM_FULL);

        async Task expect(string uid, object request, int result) => Assert.Equal(result, (int)(await ask(service, uid, request))["result"]!);
    }

    [Fact]
    public async Task the_silent_go_offline_and_then_out_of_the_room()
    {
        await using var service = await ServiceFixture.startAsync();
        string code = (string)(await ask(service, "one", new { op = "create" }))["room"]!["id"]!;
        string guest = (string)(await ask(service, "two", new { op = "join", roomId = code }))["playerId"]!;
        service.now += 10_000;
        JsonArray players = (JsonArray)(await ask(service, "one", new { op = "watch" }))["room"]!["players"]!;
        Assert.Equal([true, false], players.Select(player => (bool)player!["isOnline"]!));
        service.now += 25_000;
        Assert.Single((JsonArray)(await ask(service, "one", new { op = "watch" }))["room"]!["players"]!);
        await ask(service, "one", new { op = "leave" });
        Assert.Equal(CLDuelResponseData.NO_ROOM, (int)(await ask(service, "two", new { op = "find", roomId = code }))["result"]!);
        // Who comes back, or asks a service that began anew, knows by this that it is his own place that is gone.
        Assert.Equal(guest, (string)(await ask(service, "two", new { op = "watch" }))["playerId"]!);
        await using var next = await ServiceFixture.startAsync();
        Assert.Equal(guest, (string)(await ask(next, "two", new { op = "watch" }))["playerId"]!);
    }

    [Fact]
    public async Task statuses_and_messages_reach_the_other_player()
    {
        await using var service = await ServiceFixture.startAsync();
        string code = (string)(await ask(service, "one", new { op = "create", status = 1 }))["room"]!["id"]!;
        await ask(service, "two", new { op = "join", roomId = code });
        await ask(service, "one", new { op = "status", status = 7 });
        await ask(service, "one", new { op = "send", message = "你好" });
        JsonObject seen = await ask(service, "two", new { op = "watch" });
        Assert.Equal(7, (int)seen["room"]!["players"]![0]!["status"]!);
        Assert.Equal("你好", (string)Assert.Single((JsonArray)seen["messages"]!)!["text"]!);
        Assert.Empty((JsonArray)(await ask(service, "two", new { op = "watch" }))["messages"]!);
        Assert.Empty((JsonArray)(await ask(service, "one", new { op = "watch" }))["messages"]!);
    }

    [Fact]
    public async Task only_the_owner_sends_everybody_out()
    {
        await using var service = await ServiceFixture.startAsync();
        string code = (string)(await ask(service, "one", new { op = "create" }))["room"]!["id"]!;
        await ask(service, "two", new { op = "join", roomId = code });
        Assert.Equal(CLDuelResponseData.NOT_OWNER, (int)(await ask(service, "two", new { op = "dismiss" }))["result"]!);
        Assert.Equal(0, (int)(await ask(service, "one", new { op = "dismiss" }))["result"]!);
        Assert.Equal(CLDuelResponseData.ROOM_DISMISSED, (int)(await ask(service, "two", new { op = "watch" }))["result"]!);
        Assert.Equal(0, (int)(await ask(service, "two", new { op = "create" }))["result"]!);
    }

    [Theory]
    [InlineData("profile", 4097)]
    [InlineData("profile", 64 * 1024)]
    [InlineData("properties", 201)]
    public async Task who_is_refused_for_a_long_text_is_in_no_room(string field, int length)
    {
        await using var service = await ServiceFixture.startAsync();
        var tooLong = new JsonObject { ["op"] = "create", [field] = new string('a', length) };
        Assert.Equal(413, (int)(await ask(service, "one", tooLong))["code"]!);
        string code = (string)(await ask(service, "one", new { op = "create", name = new string('a', 1000) }))["room"]!["id"]!;
        Assert.Equal(20, ((string)(await ask(service, "one", new { op = "watch" }))["room"]!["players"]![0]!["name"]!).Length);
        (tooLong["op"], tooLong["roomId"]) = ("join", code);
        Assert.Equal(field == "profile" ? 413 : 0, (int)(await ask(service, "two", tooLong))["code"]!);
    }

    /// <summary>Friends on other machines go on opening theirs.</summary>
    [Fact]
    public void one_machine_opens_so_many_rooms()
    {
        var rooms = new DuelRooms(static () => 0);
        int[] results = [.. Enumerable.Range(0, 1001).Select(i => create("stranger " + i, "10.0.0.9"))];
        Assert.All(results[..1000], static result => Assert.Equal(0, result));
        Assert.Equal(CLDuelResponseData.TOO_MANY_ROOMS, results[1000]);
        Assert.Equal(0, create("friend", "10.0.0.2"));

        int create(string uid, string machine) => rooms.answer(uid, IPAddress.Parse(machine), new CLDuelRequestData { op = CLDuelRequestData.CREATE }).result;
    }

    private static Task<JsonObject> ask(ServiceFixture service, string uid, object request) => service.post("/game/duel", uid, request);
}
