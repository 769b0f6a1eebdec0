/*
 * Drives the game's socket against `SocketListener`, or a bare socket in its place, over TCP and
 * KCP, and checks that messages arrive once and in order and that the end of a connection is
 * reported once. A test connects first, then sends or makes trouble, and lets `waitFor` move the
 * game's frames until the result is there. The transport is chosen by static settings, which must
 * be set before the server is initialised and are put back in `Dispose`.
 */
using System.Diagnostics;
using System.Net;
using System.Net.Sockets;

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
        TarloSetting.needCustomLengthBasedFrameDecoder = true;
        DateControl.setOffTime(0);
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
        connectAnew(port);
    }

    private void connectAnew(int? port = null)
    {
        _server.connect(_here, port ?? _listener.port);
        // Being connected isn't enough: the tests go on to break the line, and need a session to
        // come back to.
        waitFor(() => _server.calls.Count > 0 && socket.canReconnect());
    }

    /// <summary>Lets frames pass. The game's time goes no faster than the real one unless a test has to wait for it.</summary>
    private void waitFor(Func<bool> condition, int frame = 1)
    {
        // Each turn moves the game by `frame` milliseconds and sleeps one, so 100 makes long waits
        // of the game short. The condition is checked first; if it already holds, no frame passes.
        // After a minute the test fails with the last log lines.
        var watch = Stopwatch.StartNew();
        while (!condition())
        {
            if (watch.Elapsed.TotalSeconds > _patience)
                Assert.Fail("taken " + _listener.takenCount + "\n" + string.Join('\n', _running.log.lines.TakeLast(20).Select(line => line.text)));
            _running.host.frame(frame);
            Thread.Sleep(1);
        }
    }

    /// <summary>
    /// Compares everything since the start of the test with 0, 1, 2 and so on, so a loss, a double
    /// or a swap fails at either end. It needs values that begin at 0 and rise by one, as they are
    /// then equal to the message numbers. A reconnect mustn't show in `calls`.
    /// </summary>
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
        exchange();
        _server.close();
        waitFor(() => _listener.look(() => _listener.goodbyes) == 1);
        Assert.Equal(["connected"], _server.calls);
    }

    private void exchange()
    {
        _server.send(0, 300);
        assertAllArrived(300);
        // 33,333 characters of three bytes and one of a single byte: 100,000 bytes in UTF-8, far
        // more than one block or datagram.
        string text = new string('龙', 33_333) + "!";
        EchoRequest request = EchoRequest.create(300, text);
        request.setLongMessage();
        socket.send(request);
        assertAllArrived(301);
        Assert.Equal(text, _server.lastText);
        waitFor(() => socket.getPing() >= 0);
    }

    [Fact]
    public void PlainFramesHaveLengthsOfAFixedWidth()
    {
        // Has to be set before `start`. The other end is a bare TCP listener, so the bytes can be
        // compared as they are.
        TarloSetting.needCustomLengthBasedFrameDecoder = false;
        start();
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        _server.connect(_here, ((IPEndPoint)listener.LocalEndpoint).Port);
        waitFor(() => _server.calls.Count > 0);
        using TcpClient other = listener.AcceptTcpClient();
        other.ReceiveTimeout = _patience * 1000;
        _server.send(7, 2);
        // The first ping, then the two messages.
        const string ping = "00000003002841", seven = "47886e756d6265722037", eight = "48886e756d6265722038";
        // 7 bytes of ping and twice 18. Each message has four bytes of length (14), id 01f4 (500),
        // its number, 47 for the value 7, 88 for eight characters, and then "number 7".
        byte[] bytes = new byte[43];
        other.GetStream().ReadExactly(bytes);
        Assert.Equal(ping + "0000000e01f40000" + seven + "0000000e01f40001" + eight, Convert.ToHexStringLower(bytes));
        // Towards the client the length has only two bytes: 000e is again 14, followed by id 01f5
        // (501), the number and the same fields.
        other.GetStream().Write(Convert.FromHexString("000e01f50000" + seven + "000e01f50001" + eight));
        waitFor(() => _server.echoes.Count == 2);
        Assert.Equal([7, 8], _server.echoes);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void KcpMakesUpForLostAndDoubledDatagrams(bool isAsync)
    {
        using var relay = new LossyRelay(_listener.port);
        connect(true, isAsync, relay.port);
        exchange();
        // Conversation, command, parts behind, window; then number, expected number, length; then the first ping's frame.
        string first = Convert.ToHexStringLower(relay.firstDatagram);
        // The digits 16 to 23 are left out, as they hold the sending time. The numbers are
        // little-endian: e8030000 is 1000, 4000 a window of 64, 04000000 a length of four. The
        // frame is 83 (three bytes), id 0028 and the value 1 as 41.
        Assert.Equal(("e803000051004000", "00000000000000000400000083002841"), (first[..16], first[24..]));
    }

    [Theory]
    [MemberData(nameof(ways))]
    public void NothingIsLostWhenTheLineBreaks(bool useKcp, bool isAsync)
    {
        connect(useKcp, isAsync);
        socket.setOpenReconnect(true);
        int sent = 0;
        // Four rounds of 170 messages make 680, so the 256 slots for repeated answers are used
        // more than twice over.
        for (int round = 0; round < 4; round++)
        {
            _server.send(sent, 150);
            // Waits until some of the 150 have been taken, so that the break comes with messages
            // and answers still under way.
            waitFor(() => _listener.takenCount > sent + 20);
            // TCP breaks at either end; a datagram socket wouldn't notice that the other has gone.
            if (useKcp || round % 2 == 0)
                socket.closeTest();
            else
                _listener.dropLines();
            waitFor(socket.isReconnecting);
            // Sent while there is no line; these have to wait for the reconnect and follow the
            // others in order.
            _server.send(sent + 150, 20);
            sent += 170;
            assertAllArrived(sent);
        }
    }

    public enum Trouble
    {
        StaysAway,
        TooManyMessages,
        HasForgotten,
    }

    [Theory]
    [InlineData(false, Trouble.StaysAway)]
    [InlineData(false, Trouble.TooManyMessages)]
    [InlineData(false, Trouble.HasForgotten)]
    [InlineData(true, Trouble.StaysAway)]
    [InlineData(true, Trouble.TooManyMessages)]
    [InlineData(true, Trouble.HasForgotten)]
    public void AConnectionThatCantBeTakenUpEndsOnce(bool useKcp, Trouble trouble)
    {
        connect(useKcp);
        socket.setOpenReconnect(true);
        if (trouble == Trouble.HasForgotten)
            _listener.forget();
        else
            _listener.isAway = true;
        socket.closeTest();
        waitFor(socket.isReconnecting);
        if (trouble == Trouble.TooManyMessages)
        {
            // 256 messages may wait for the line; the one after them ends the reconnect.
            _server.send(0, 256);
            Assert.True(socket.isReconnecting());
            _server.send(256, 1);
        }
        // Only a listener that stays away is given up after a time, so only there the game's time
        // is hurried.
        waitFor(() => !socket.isReconnecting(), trouble == Trouble.StaysAway ? 100 : 1);
        Assert.Equal(["connected", "closed"], _server.calls);
        assertStaysClosed();
        Assert.Equal(["connected", "closed"], _server.calls);
        assertBeginsAnew();
    }

    /// <summary>At once, not when the silence has become too long.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void APeerWhoseMessageCanNeverBeWholeLosesTheConnection(bool isAsync)
    {
        const int silence = 20_000;
        start(true, isAsync);
        using var peer = new UdpClient(new IPEndPoint(IPAddress.Loopback, 0));
        _server.connect(_here, ((IPEndPoint)peer.Client.LocalEndPoint!).Port);
        waitFor(() => peer.Available > 0);
        IPEndPoint? game = null;
        peer.Receive(ref game);
        // Announces one more part, so no message is complete; but the peer has spoken, and the
        // game counts as connected.
        peer.Send(KcpTests.makePart(0, 1), game);
        waitFor(() => _server.calls.Count == 1);
        long before = Ctrl.getTimer();
        // Claims as many parts behind it as the window holds, one more in all than fits, so the
        // input is refused.
        peer.Send(KcpTests.makePart(1, (byte)TarloSetting.kcpWndSize), game);
        waitFor(() => _server.calls.Count == 2);
        Assert.Equal(["connected", "closed"], _server.calls);
        // The frames are a millisecond long, so the game's own clock shows whether it closed at
        // once or only after a long silence.
        Assert.True(Ctrl.getTimer() - before < silence);
    }

    [Theory]
    [InlineData(BaseSocket.Closed)]
    [InlineData(BaseSocket.Connecting)]
    [InlineData(BaseSocket.Connected)]
    public void CloseEndsAReconnectToo(int state)
    {
        connect();
        socket.setOpenReconnect(true);
        _listener.isAway = true;
        socket.closeTest();
        // Catches the reconnect in each of its phases: between two attempts, during one, and with
        // a line that hasn't taken the session up yet.
        waitFor(() => socket.isReconnecting() && socket.getState() == state);
        _server.close();
        assertStaysClosed();
        // A close of one's own isn't reported as "closed".
        Assert.Equal(["connected"], _server.calls);
        assertBeginsAnew();
    }

    /// <summary>
    /// Twenty frames of 200 milliseconds: four seconds of game time in which no further attempt may
    /// begin.
    /// </summary>
    private void assertStaysClosed()
    {
        for (int i = 0; i < 20; i++)
        {
            Assert.Equal(BaseSocket.Closed, socket.getState());
            _running.host.frame(200);
            Thread.Sleep(1);
        }
    }

    private void assertBeginsAnew()
    {
        _listener.isAway = false;
        // Cleared first, because `connectAnew` would take the old calls for the new connection.
        // The count from 0 in `assertAllArrived` holds only if no message got through before.
        _server.calls.Clear();
        connectAnew();
        _server.send(0, 3);
        assertAllArrived(3);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AHostThatDoesntAnswerIsReportedOnce(bool isKnown)
    {
        start();
        // Bound without listening: refuses. No name is that long: fails without a network.
        using var refusing = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        refusing.Bind(new IPEndPoint(IPAddress.Loopback, 0));
        _server.connect(isKnown ? _here : new string('x', 300), ((IPEndPoint)refusing.LocalEndPoint!).Port);
        waitFor(() => _server.calls.Count > 0, 100);
        assertStaysClosed();
        Assert.Equal(["failed"], _server.calls);
        // Three attempts are logged, but the game hears of the failure once.
        Assert.Equal(3, _running.log.lines.Count(line => line.text.StartsWith("socket连接失败一次")));
    }

    [Fact]
    public void OnlyAConnectionNeedsThreads()
    {
        // The log keeps all its lines, so the check for no threads must come before the
        // connection.
        start();
        _running.host.run(3000);
        Assert.False(hasThreads());
        connectAnew();
        Assert.True(hasThreads());

        bool hasThreads() => _running.log.lines.Any(line => line.text.Contains("启动socket线程"));
    }

    [Fact]
    public void ARequestWithAnAnswerWaitsForItAndTheNextOneGoesLater()
    {
        GameC.main = new GameMainControl();
        var server = new BoundServer();
        server.init();
        server.connect(_here, _listener.port);
        // The first request will be taken but not answered, which leaves the game waiting.
        _listener.isSilent = true;
        waitFor(server.getSocket().isConnect);
        server.ask(1);
        server.ask(2);
        Assert.True(server.isShowDelayUI);
        // The threads deliver it while the game's time stands still.
        Assert.True(SpinWait.SpinUntil(() => _listener.takenCount == 1, _patience * 1000));
        _listener.isSilent = false;
        // A clock that is set back holds up nobody.
        DateControl.setOffTime(-3_600_000);
        // Until the last millisecond of the wait a further request is held back; after it the
        // delay display goes and the next one is sent.
        _running.host.run(CommonSetting.showNetDelayMaxTime - 1);
        server.ask(3);
        _running.host.run(1);
        Assert.False(server.isShowDelayUI);
        server.ask(4);
        waitFor(() => server.answers.Count == 1);
        server.ask(5);
        waitFor(() => server.answers.Count == 2);
        Assert.Equal([4, 5], server.answers);
        // 2 and 3 were asked during the wait and were dropped, not put off: they never reach the
        // listener.
        Assert.Equal([1, 4, 5], _listener.look(() => _listener.taken.Select(message => message.value).ToArray()));
    }

    private sealed class BoundServer : GameServer
    {
        public readonly List<int> answers = [];

        protected override void initMessage()
        {
            EchoResponse.received = echo => answers.Add(echo.value);
            addRequestMaker(EchoServer.maker(EchoRequest.id, () => new EchoRequest()));
            addResponseMaker(EchoServer.maker(EchoResponse.id, () => new EchoResponse()));
            // Binds request 500 to answer 501, which makes the socket hold back further requests
            // until the answer or the time limit.
            addClientRequestBind(new MessageBindTool { offSet = EchoRequest.id, list = [[EchoResponse.id]] });
        }

        public void ask(int value) => getSocket().send(EchoRequest.create(value, ""));
    }
}
