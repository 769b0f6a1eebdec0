using System.Diagnostics;

namespace Tarlo.Tests;

/// <summary>Two ends on this machine: the game's socket, moved frame by frame, and a server with threads of its own.</summary>
public sealed class SocketTests : IDisposable
{
    private const string _here = "127.0.0.1";
    /// <summary>Seconds; only a machine that is very busy comes near.</summary>
    private const int _patience = 60;

    private readonly RunningFramework _running = new();
    private readonly SocketListener _listener = new();
    private EchoServer _server = null!;

    public static TheoryData<bool, bool> ways => new() { { false, false }, { false, true }, { true, false }, { true, true } };

    private BaseSocket socket => _server.getSocket();

    public void Dispose()
    {
        TarloSetting.useKCP = TarloSetting.socketUseAsync = false;
        _running.Dispose();
        _listener.Dispose();
    }

    private void start(bool useKcp = false, bool isAsync = false)
    {
        TarloSetting.useKCP = useKcp;
        TarloSetting.socketUseAsync = isAsync;
        _server = new EchoServer();
        _server.init();
    }

    private void connect(bool useKcp = false, bool isAsync = false, int? port = null)
    {
        start(useKcp, isAsync);
        _server.connect(_here, port ?? _listener.port);
        waitFor(() => _server.calls.Count > 0 && socket.canReconnect());
    }

    /// <summary>Lets frames pass. The game's time goes no faster than the real one unless a test has to wait for it.</summary>
    private void waitFor(Func<bool> condition, int frame = 1)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.Elapsed.TotalSeconds < _patience, string.Join(' ', _server.calls) + " state " + socket.getState() + " echoes " + _server.echoes.Count
                + " taken " + _listener.takenCount + "\n" + string.Join('\n', _running.log.lines.TakeLast(10).Select(line => line.text)));
            _running.host.frame(frame);
            Thread.Sleep(1);
        }
    }

    private void assertAllArrived(int count)
    {
        waitFor(() => _server.echoes.Count >= count);
        Assert.Equal(Enumerable.Range(0, count), _server.echoes);
        Assert.Equal(Enumerable.Range(0, count).Select(i => ((short)i, i)), _listener.look(() => _listener.taken.ToArray()));
        Assert.Equal(["connected"], _server.calls);
        Assert.Empty(_running.log.errors);
    }

    [Theory]
    [MemberData(nameof(ways))]
    public void MessagesComeBackInOrder(bool useKcp, bool isAsync)
    {
        connect(useKcp, isAsync);
        _server.send(0, 300);
        assertAllArrived(300);
        string text = new string('龙', 33_333) + "!";
        EchoRequest request = EchoRequest.create(300, text);
        request.setLongMessage();
        socket.send(request);
        assertAllArrived(301);
        Assert.Equal(text, _server.lastText);
        waitFor(() => socket.getPing() >= 0);
        _server.close();
        waitFor(() => _listener.look(() => _listener.goodbyes) == 1);
        Assert.Equal(["connected"], _server.calls);
    }

    [Theory]
    [MemberData(nameof(ways))]
    public void NothingIsLostWhenTheLineBreaks(bool useKcp, bool isAsync)
    {
        connect(useKcp, isAsync);
        socket.setOpenReconnect(true);
        int sent = 0;
        for (int round = 0; round < 4; round++)
        {
            _server.send(sent, 150);
            waitFor(() => _listener.takenCount > sent + 20);
            // TCP breaks at either end; a datagram socket wouldn't notice that the other has gone.
            if (useKcp || round % 2 == 0)
                socket.closeTest();
            else
                _listener.dropLines();
            waitFor(socket.isReconnecting);
            _server.send(sent + 150, 20);
            sent += 170;
            assertAllArrived(sent);
        }
        Assert.Equal(5, _listener.lineCount);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void AServerThatStaysAwayIsGivenUpOnce(bool useKcp, bool tooManyMessages)
    {
        connect(useKcp);
        socket.setOpenReconnect(true);
        _listener.isAway = true;
        socket.closeTest();
        waitFor(socket.isReconnecting);
        if (tooManyMessages)
        {
            _server.send(0, 256);
            Assert.True(socket.isReconnecting());
            _server.send(256, 1);
        }
        else
            waitFor(() => !socket.isReconnecting(), 100);
        Assert.Equal(["connected", "closed"], _server.calls);
        _listener.isAway = false;
        int lines = _listener.lineCount;
        for (int i = 0; i < 100; i++)
        {
            _running.host.frame(200);
            Thread.Sleep(1);
        }
        Assert.Equal((BaseSocket.Closed, lines), (socket.getState(), _listener.lineCount));
        Assert.Equal(["connected", "closed"], _server.calls);
        // A new connection begins anew.
        _server.calls.Clear();
        _server.connect(_here, _listener.port);
        waitFor(() => _server.calls.Count > 0 && socket.canReconnect());
        _server.send(0, 3);
        assertAllArrived(3);
    }

    [Fact]
    public void ARequestWithAnAnswerWaitsForItAndAnotherOneGoesLater()
    {
        GameC.main = new GameMainControl();
        var server = new BoundServer();
        server.init();
        server.connect(_here, _listener.port);
        _listener.isSilent = true;
        pass(() => server.getSocket().isConnect());
        server.ask(1);
        server.ask(2);
        Assert.True(server.isShowDelayUI);
        pass(() => _listener.takenCount == 1);
        // The game's clock is set back meanwhile.
        DateControl.setOffTime(-3_600_000);
        _running.host.run(CommonSetting.showNetDelayMaxTime);
        _listener.isSilent = false;
        server.ask(3);
        server.ask(4);
        pass(() => server.answers.Count == 1);
        Assert.False(server.isShowDelayUI);
        server.ask(5);
        pass(() => server.answers.Count == 2);
        Assert.Equal([1, 3, 5], _listener.look(() => _listener.taken.Select(message => message.value).ToArray()));
        DateControl.setOffTime(0);
    }

    private void pass(Func<bool> condition)
    {
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            Assert.True(watch.Elapsed.TotalSeconds < _patience);
            _running.host.frame(0);
            Thread.Sleep(1);
        }
    }

    private sealed class BoundServer : GameServer
    {
        public readonly List<int> answers = [];

        protected override void initMessage()
        {
            EchoResponse.received = echo => answers.Add(echo.value);
            addRequestMaker(EchoServer.maker(EchoRequest.id, () => new EchoRequest()));
            addResponseMaker(EchoServer.maker(EchoResponse.id, () => new EchoResponse()));
            addClientRequestBind(new MessageBindTool { offSet = EchoRequest.id, list = [[EchoResponse.id]] });
        }

        public void ask(int value) => getSocket().send(EchoRequest.create(value, ""));
    }
}
