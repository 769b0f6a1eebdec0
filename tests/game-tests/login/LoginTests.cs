using System.Net;
using System.Net.Sockets;
using Tarlo.Service.Host;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

public sealed class LoginTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("login").FullName;

    private string save => _data + "/player_3/offlinePlayer.bin";

    public void Dispose() => Directory.Delete(_data, true);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheGameStartsWithItsServiceAndWithout(bool hasService)
    {
        string uuid;
        using (var first = new RunningGame(_data, ownService: hasService))
        {
            Assert.Contains("用户协议", first.waitForText());
            Assert.False(first.isRunning);
            first.enter();
            Assert.Empty(first.errors);
            // That the game's own service has no update is no error either.
            Assert.Equal(!hasService, first.log.lines.Exists(line => line.text.Contains("io出错")));
            uuid = GPlayer.data.saveUuid;
            Assert.NotEmpty(uuid);
            first.host.frame();
            // What the last frame changes is kept too.
            GPlayer.data.user.adData.recordData.totalCount = 77;
            MainC.audio.musicVolume = 0.25f;
        }
        Assert.Equal(0x40 + PlayerData.VERSION, File.ReadAllBytes(save)[0]);

        using var second = new RunningGame(_data, ownService: hasService);
        second.waitFor(() =>
        {
            Assert.False(second.sees("用户协议"));
            return second.isRunning;
        });
        Assert.Equal((uuid, 77, 0.25f), (GPlayer.data.saveUuid, GPlayer.data.user.adData.recordData.totalCount, MainC.audio.musicVolume));
        Assert.Empty(second.errors);
    }

    [Fact]
    public void WhoDeclinesTheAgreementLeavesAndIsAskedAgain()
    {
        using (var first = new RunningGame(_data))
        {
            first.waitFor(() => Hand.sees("SystemMessage/cancelBtn"));
            first.host.run(400);
            // A tap beside the window is no answer.
            Stage.touchBegin(0, 5, 5);
            Stage.touchEnd(0, 5, 5);
            first.host.run(400);
            Assert.True(Hand.sees("SystemMessage/cancelBtn") && !first.host.machine.ended);
            RunningGame.answer(false);
            first.waitFor(() => first.host.machine.ended);
            Assert.False(first.isRunning);
        }
        using var second = new RunningGame(_data);
        Assert.Contains("用户协议", second.waitForText());
    }

    /// <summary>Nothing listens there.</summary>
    private sealed class DeafService : ILocalService
    {
        public void start() { }
        public string? address => "http://127.0.0.1:9";
        public string? error => null;
        public void stop() { }
    }

    [Fact]
    public void AGameThatCannotReachItsOwnServiceStartsWithoutIt()
    {
        using var game = new RunningGame(_data, localService: new DeafService());
        game.enter();
        Assert.Contains(game.errors, line => line.Contains("[LocalService]"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FriendsFindTheGameThatServesItsOwnAddress(bool isNamed)
    {
        string? named = isNamed ? "http://127.0.0.1:" + findFreePort() : null;
        LocalService service = makeService(named);
        using var game = new RunningGame(_data, service: named, localService: service);
        game.enter();
        Assert.Equal(service.address, LocalSetting.config.serverHttpURL);
        openDuels(game);
        Assert.Equal(!isNamed, Hand.sees("BoardPvp/aloneLb"));
        Hand.tap("BoardPvp/explainBtn");
        game.waitFor(() => Hand.sees("BoardExplain"));
        string[] lines = [.. Hand.readAll()];
        Assert.Contains(lines, line => line.Contains("--service " + named));
        Assert.DoesNotContain(lines, line => line.Contains('{'));
        Assert.Empty(game.errors);
    }

    /// <summary>The friend who starts first is told why he can't duel yet, and may play by himself meanwhile.</summary>
    [Fact]
    public void InAFriendsGameThereAreOnlyDuels()
    {
        string named = "http://127.0.0.1:" + findFreePort();
        LocalService own = makeService(null), friends = makeService(named, "/friend");
        using var game = new RunningGame(_data, service: named, localService: own);
        game.waitFor(() => game.sees("请先打开这个地址的游戏或服务：\n" + named));
        RunningGame.answer();
        playsAlone(game, named);
        Hand.tap("BoardMessageBox/confirmBtn");
        friends.start();
        game.waitFor(() => friends.address != null);
        openDuels(game);
        Hand.tap("BoardPvp/createRoomBtn");
        game.waitFor(() => Hand.sees("BoardPvpInvite"));
        Assert.Equal(own.address, LocalSetting.config.serverHttpURL);
        friends.stop();
    }

    [Fact]
    public void SomeOtherServerIsNoFriendsGame()
    {
        using HttpListener server = LocalServer.start(out string address);
        string named = address.TrimEnd('/');
        _ = answerAll();
        using var game = new RunningGame(_data, service: named, localService: makeService(null));
        playsAlone(game, named);

        async Task answerAll()
        {
            while (true)
                (await server.GetContextAsync()).Response.Close("{}"u8.ToArray(), false);
        }
    }

    [Fact]
    public async Task AServiceThatStandsByItselfOffersEverything()
    {
        await using OnlineService service = await OnlineService.startAsync(new ServiceOptions { dataFolder = _data + "/server", keys = ServiceKeys.read(RunningGame.packed + "/setting.json") });
        LocalService own = makeService(service.address);
        using RunningGame game = new RunningGame(_data, service: service.address, localService: own).enter();
        Assert.Equal((service.address, null), (LocalSetting.config.serverHttpURL, own.address));
        Assert.Empty(game.errors);
    }

    /// <summary>Nobody can duel at this address: that is told at the start, and again where duels begin.</summary>
    private static void playsAlone(RunningGame game, string named)
    {
        game.waitFor(() => game.sees("请先打开这个地址的游戏或服务：\n" + named));
        RunningGame.answer(false);
        game.enter();
        openDuels(game);
        game.waitFor(() => Hand.sees("BoardMessageBox/contentLb"));
        Assert.EndsWith(named, Hand.read("BoardMessageBox/contentLb"));
    }

    /// <summary>The service of a game that was started with an address, or without.</summary>
    private LocalService makeService(string? named, string player = "") =>
        new(_data + player + "/service", null, RunningGame.packed + "/setting.json", named == null ? null : SharedAddress.findOwnPlace(named));

    private static void openDuels(RunningGame game)
    {
        BoardPvpLogic.show(null);
        game.waitFor(() => Hand.sees("BoardPvp/explainBtn"));
    }

    private static int findFreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    [Fact]
    public void TheClockGoesOnWhenTheGamesOwnServiceHasEnded()
    {
        using var game = new RunningGame(_data, ownService: true).enter();
        MainC.mainApp.localService!.stop();
        game.waitFor(() => TarloGlobal.timeUrlPath == "");
        long time = DateControl.getServerTimeMillis();
        game.host.run(3000);
        Assert.InRange(DateControl.getServerTimeMillis() - time, 2000, 4000);
    }
}
