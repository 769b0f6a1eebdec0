using System.Net;
using System.Net.Sockets;
using Tarlo.Service.Host;
using TarloEngine;

namespace Tarlo.Tests;

public class ServiceTests
{
    [Fact]
    public async Task time_pages_and_content_are_open_to_all()
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Equal("{\"t\":1800000000000}", await service.get("/ping/tm"));
        Assert.Contains("隐私政策", await service.get("/game/privacyNew.html"));
        Directory.CreateDirectory(Path.Combine(service.folder, "desktop"));
        File.WriteAllText(Path.Combine(service.folder, "desktop", "list.bundle"), "bytes");
        Assert.Equal("bytes", await service.get("/cdn/desktop/list.bundle"));
        await service.get("/logstores/store/track?APIVersion=0.6.0&text=" + Uri.EscapeDataString(new string('错', 4096)));
        Assert.Contains("APIVersion=0.6.0", File.ReadAllText(Path.Combine(service.folder, "track.log")));
        await service.get("/logstores/store/track?__saveUuid=secret-id&_did=secret-id&message=openid%3adesktop_0123456789abcdef0123456789abcdef&x=1");
        string log = File.ReadAllText(Path.Combine(service.folder, "track.log"));
        Assert.DoesNotContain("secret-id", log);
        Assert.DoesNotContain("0123456789abcdef", log);
        Assert.EndsWith("&x=1\n", log);
    }

    [Theory]
    [InlineData("{\"code\":\"VAULTKIM\"}")]
    [InlineData("no json")]
    public async Task a_changed_body_is_refused(string spoilt)
    {
        await using var service = await ServiceFixture.startAsync();
        var answer = await service.post("/game/receivePack", "u", new { code = "VAULTKIN" }, _ => spoilt);
        Assert.Equal(401, (int)answer["code"]!);
    }

    /// <summary>Friends who duel have machines of their own, and their clocks may differ.</summary>
    [Theory]
    [InlineData("/game/email", 0, 0)]
    [InlineData("/game/email", -23, 0)]
    [InlineData("/game/email", -25, 401)]
    [InlineData("/game/email", 25, 401)]
    [InlineData("/game/email", -500_000, 401)]
    [InlineData("/game/duel", 25, 0)]
    public async Task a_request_of_another_time_is_refused(string path, int hours, int code)
    {
        await using var service = await ServiceFixture.startAsync();
        const string body = "{\"op\":\"enter\"}";
        var answer = await service.postText(path, "u", body, change: header =>
        {
            header.ts = (service.now / 1000 + hours * 3600L).ToString();
            header.sig = header.signatureOf(body, ServiceFixture.keys.sign);
        });
        Assert.Equal(code, (int)answer["code"]!);
    }

    [Fact]
    public async Task a_header_without_a_signature_is_refused()
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Equal(401, (int)(await service.post("/game/email", "u", new { eid = 0 }, change: header => header.sig = null!))["code"]!);
    }

    [Theory]
    [InlineData("/game/data", "{\"data\":{},\"data\":{}}")]
    [InlineData("/game/data", "{\"data\":{\"saveUuid\":\"a\",\"saveUuid\":\"b\"}}")]
    [InlineData("/game/data", "{\"data\":{\"archivePlayerUrls\":{\"3\":\"a\",\"3\":\"b\"}}}")]
    [InlineData("/game/data", "{\"data\":{\"saveUuid\":\"\\ud800\"}}")]
    [InlineData("/game/data", "{\"data\":{\"archivePlayerUrls\":{\"3\":\"\\ud800\"}}}")]
    [InlineData("/game/data", "{\"data\":{\"\\ud800\":1}}")]
    [InlineData("/game/upload", "{\"body\":\"\\ud800\"}")]
    [InlineData("/game/receivePack", "{\"code\":\"a\",\"code\":\"b\"}")]
    [InlineData("/game/receivePack", "[]")]
    public async Task a_body_that_nobody_could_store_is_told_as_such(string path, string body)
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Equal(400, (int)(await service.postText(path, "u", body))["code"]!);
    }

    [Fact]
    public async Task a_gift_code_is_given_once_to_each_player()
    {
        await using var service = await ServiceFixture.startAsync();
        var first = await service.post("/game/receivePack", "one", new { code = "VAULTKIN" });
        string contents = XXTEA.DecryptBase64StringToString((string)first["data"]!, CloudHeader.genKey(ServiceFixture.keys.header));
        Assert.Contains("\"configId\":\"10001\"", contents);
        // Its answer may have been lost: the same again, and the game takes it once.
        Assert.Equal(0, (int)(await service.post("/game/receivePack", "one", new { code = "vaultkin" }))["code"]!);
        Assert.Equal(0, (int)(await service.post("/game/receivePack", "two", new { code = "VAULTKIN" }))["code"]!);
        Assert.Equal(404, (int)(await service.post("/game/receivePack", "two", new { code = "NOTHING" }))["code"]!);
    }

    [Fact]
    public async Task mails_are_those_newer_than_the_players_and_follow_the_edited_file()
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Single((await service.post("/game/email", "u", new { eid = 0 }))["data"]!.AsArray());
        Assert.Empty((await service.post("/game/email", "u", new { eid = 1 }))["data"]!.AsArray());
        string file = Path.Combine(service.folder, "mails.json");
        // The clock may be wrong: games hide what has expired, but not what is pinned.
        string second = "{\"mails\":[{\"id\":2,\"title\":\"二\",\"expire_time\":9223372036854775807},{\"id\":3,\"title\":\"旧\",\"expire_time\":1799999999},{\"id\":4,\"is_top\":1,\"expire_time\":1799999999}]}";
        File.WriteAllText(file, second);
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(1));
        Assert.Equal(["二", "旧"], (await service.post("/game/email", "u", new { eid = 1 }))["data"]!.AsArray().Select(mail => (string)mail!["title"]!));
        File.WriteAllText(file, "{ broken");
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(2));
        Assert.Equal(2, (await service.post("/game/email", "u", new { eid = 1 }))["data"]!.AsArray().Count);
    }

    [Fact]
    public async Task an_edit_that_was_asked_for_while_its_editor_held_the_file_is_read_later()
    {
        await using var service = await ServiceFixture.startAsync();
        string file = Path.Combine(service.folder, "mails.json");
        File.WriteAllText(file, "{\"mails\":[]}");
        File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddMinutes(1));
        using (new FileStream(file, FileMode.Open, FileAccess.ReadWrite, FileShare.None))
            Assert.Single((await service.post("/game/email", "u", new { eid = 0 }))["data"]!.AsArray());
        Assert.Empty((await service.post("/game/email", "u", new { eid = 0 }))["data"]!.AsArray());
    }

    [Fact]
    public async Task a_save_is_fetched_after_a_restart_at_another_address()
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Equal(404, (int)(await service.post("/game/user/info", "u", new { }))["code"]!);
        string url = (string)(await service.post("/game/upload", "u", new { path = "archive/3/x.dat", body = "RgAA" }))["url"]!;
        var record = new { data = new { saveUuid = "x", archivePlayerUrls = new Dictionary<string, string> { ["3"] = url } } };
        Assert.Equal(0, (int)(await service.post("/game/data", "u", record))["code"]!);
        await service.post("/game/upload", "u", new { body = "forgotten" });

        service.now += 2 * 24 * 3600 * 1000L;
        await service.restartAsync();

        var user = await service.post("/game/user/info", "u", new { });
        string named = (string)user["data"]!["archivePlayerUrls"]!["3"]!;
        Assert.StartsWith(service.address, named);
        Assert.Equal("RgAA", await service.get(named));
        Assert.Equal("x", (string)user["data"]!["saveUuid"]!);
    }

    [Theory]
    [InlineData("11010120000101001X", 0, 1)]
    [InlineData("11010120200101001X", 0, 0)]
    [InlineData("110101800101001", 0, 1)]
    [InlineData("110101", 2, 0)]
    public async Task of_a_real_name_only_the_age_is_kept(string card, int state, int adult)
    {
        await using var service = await ServiceFixture.startAsync();
        Assert.Equal(2, (int)(await service.post("/game/user/idStatus", "u", new { }))["state"]!);
        await service.post("/game/user/verify", "u", new { name = "王小明", card });
        var answer = await service.post("/game/user/idStatus", "u", new { });
        Assert.Equal((state, adult), ((int)answer["state"]!, (int)answer["adult"]!));
        foreach (string file in Directory.GetFiles(service.folder))
        {
            using var stream = new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            using var reader = new StreamReader(stream);
            Assert.DoesNotContain("王小明", reader.ReadToEnd());
        }
    }

    [Fact]
    public async Task of_each_player_one_upload_waits_for_its_name()
    {
        await using var service = await ServiceFixture.startAsync();
        string first = await upload("u"), other = await upload("v");
        Assert.Equal(0, await name("u", first));
        string second = await upload("u"), third = await upload("u");
        bool[] found = await find(first, other, second, third);
        Assert.Equal([true, true, false, true], found);
        // Nobody's record names what has gone.
        Assert.Equal(404, await name("u", second));
        Assert.Equal(0, await name("u", third));
        await upload("u");
        found = await find(first, other, third);
        Assert.Equal([false, true, true], found);

        async Task<string> upload(string uid) => (string)(await service.post("/game/upload", uid, new { body = "RgAA" }))["url"]!;

        async Task<int> name(string uid, string url) =>
            (int)(await service.post("/game/data", uid, new { data = new { archivePlayerUrls = new Dictionary<string, string> { ["3"] = url } } }))["code"]!;

        Task<bool[]> find(params string[] urls) => Task.WhenAll(urls.Select(async url =>
        {
            try
            {
                return await service.get(url) == "RgAA";
            }
            catch (HttpRequestException)
            {
                return false;
            }
        }));
    }

    [Theory]
    [InlineData("127.0.0.1", true)]
    [InlineData("localhost:80", true)]
    [InlineData("[::1]:5", true)]
    [InlineData("elsewhere.example", false)]
    [InlineData("192.168.1.20", false)]
    [InlineData("127.0.0.1.elsewhere.example", false)]
    public async Task in_the_game_it_answers_only_to_this_machines_names(string host, bool answers)
    {
        string folder = Directory.CreateTempSubdirectory("private").FullName;
        File.WriteAllText(folder + "/setting.json", "{\"keys\":{\"sign\":1,\"header\":2}}");
        // Another game has taken the place for duels. This one's service comes up all the same.
        using var other = new TcpListener(IPAddress.Loopback, 0);
        other.Start();
        var service = new LocalService(folder, null, folder + "/setting.json", (IPEndPoint)other.LocalEndpoint);
        service.start();
        Assert.True(SpinWait.SpinUntil(() => service.address != null, 10_000));
        using var client = new HttpClient();
        foreach (string path in (string[])["/ping/tm", "/game/privacyNew.html"])
        {
            using var request = new HttpRequestMessage(HttpMethod.Get, service.address + path) { Headers = { Host = host } };
            using HttpResponseMessage answer = await client.SendAsync(request);
            Assert.Equal((answers, answers), (answer.IsSuccessStatusCode, (await answer.Content.ReadAsStringAsync()).Length > 0));
        }
        service.stop();
        Directory.Delete(folder, true);
    }

    /// <summary>In a game that friends reach, each player's save, mails and gifts are his own.</summary>
    [Fact]
    public async Task where_friends_meet_there_are_only_duels()
    {
        IPEndPoint place = findFreePlace();
        await using var service = await ServiceFixture.startAsync(place);
        string meeting = "http://" + place;
        using var stranger = new HttpClient();
        string[] signed = [.. typeof(CLHttpServerRequest).GetFields().Where(field => field.Name.StartsWith("proto_")).Select(field => (string)field.GetRawConstantValue()!)];
        foreach (string path in signed.Except([CLHttpServerRequest.proto_duel]).Concat(["/ping/tm", "/game/privacyNew.html", "/cdn/list", "/archive/1", "/logstores/store/track", "/game/duel/"]))
        {
            using HttpResponseMessage answer = path.StartsWith("/game") ? await stranger.PostAsync(meeting + path, new StringContent("{}")) : await stranger.GetAsync(meeting + path);
            Assert.Equal((path, HttpStatusCode.MisdirectedRequest), (path, answer.StatusCode));
        }
        Assert.Equal(0, (int)(await service.post(meeting + CLHttpServerRequest.proto_duel, "friend", new { op = "create" }))["result"]!);
        Assert.Equal(413, (int)(await service.post(meeting + CLHttpServerRequest.proto_duel, "friend", new { op = "create", profile = new string('a', 100_000) }))["code"]!);
        Assert.Equal(0, (int)(await service.post("/game/upload", "owner", new { body = "RgAA" }))["code"]!);
    }

    /// <summary>A stranger's silent connections would take files and memory from the game that serves, until it ends.</summary>
    [Fact]
    public async Task WhoeverOpensHundredsOfConnectionsKeepsFewAndDisturbsNobody()
    {
        IPEndPoint place = findFreePlace();
        await using var service = await ServiceFixture.startAsync(place);
        var stranger = new List<TcpClient>();
        for (int i = 0; i < 300; i++)
        {
            stranger.Add(new TcpClient());
            await stranger[i].ConnectAsync(place);
        }
        // The last one of all is closed at once.
        Assert.Equal(0, await stranger[^1].GetStream().ReadAsync(new byte[1]).AsTask().WaitAsync(TimeSpan.FromSeconds(20)));
        Assert.Equal(0, (int)(await service.post("/game/upload", "owner", new { body = "RgAA" }))["code"]!);
        stranger.ForEach(connection => connection.Dispose());
        await Task.Delay(500);
        Assert.Equal(0, (int)(await service.post("http://" + place + CLHttpServerRequest.proto_duel, "friend", new { op = "create" }))["result"]!);
    }

    /// <summary>They share its router, or the service stands behind a proxy: all come from one address, and each keeps a connection.</summary>
    [Fact]
    public async Task AWholeSchoolGetsIn()
    {
        await using var service = await ServiceFixture.startAsync();
        HttpClient[] games = [.. Enumerable.Range(0, 200).Select(_ => new HttpClient())];
        foreach (HttpClient game in games)
            await game.GetStringAsync(service.address + "/ping/tm");
        Array.ForEach(games, game => game.Dispose());
    }

    private static IPEndPoint findFreePlace()
    {
        using var free = new TcpListener(IPAddress.Loopback, 0);
        free.Start();
        return (IPEndPoint)free.LocalEndpoint;
    }

    [Fact]
    public async Task a_body_that_is_too_large_is_answered_with_a_code()
    {
        await using var service = await ServiceFixture.startAsync();
        var answer = await service.post("/game/upload", "u", new { body = new string('a', 1024 * 1024) });
        Assert.Equal(413, (int)answer["code"]!);
    }
}
