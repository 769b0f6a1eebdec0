/*
 * Serves the client's protocol over TCP and KCP for the socket tests. Received bytes go into the
 * `buffer` of their `Line`, which cuts out frames and calls `onFrame` under `_lock`; from there a
 * `SocketSession` answers. TCP lines are read by tasks, datagrams by one thread, and a second
 * thread drives the KCP timers. Tests steer it with `isAway`, `isSilent`, `dropLines` and
 * `forget`, and read the results through `look`.
 */
using System.Buffers;
using System.Net;
using System.Net.Sockets;

namespace Tarlo.Tests;

/// <summary>
/// The other end of the sockets: TCP and KCP on one port. It echoes each numbered message, and keeps a session for a while when its
/// line breaks. It shares the client's process, so it leaves alone whatever belongs to the main thread.
/// </summary>
internal sealed class SocketListener : IDisposable
{
    private const int _datagramMax = 65536;

    private readonly Socket _tcp;
    private readonly Socket _udp;
    /// <summary>
    /// Guards the sessions, the lists of lines and `taken`. It may be entered again by the thread
    /// that holds it.
    /// </summary>
    private readonly Lock _lock = new();
    private readonly List<SocketSession> _sessions = [];
    private readonly Dictionary<EndPoint, KcpLine> _kcpLines = [];
    private readonly List<Line> _lines = [];
    private volatile bool _ended;

    /// <summary>As if it were not there.</summary>
    public volatile bool isAway;
    /// <summary>It takes messages and says nothing.</summary>
    public volatile bool isSilent;
    /// <summary>The numbers and first fields of the messages that were taken, over all sessions.</summary>
    public readonly List<(short number, int value)> taken = [];
    public int goodbyes;

    public SocketListener()
    {
        (_tcp, _udp) = bind();
        _tcp.Listen();
        _ = acceptAll();
        start(receiveDatagrams);
        start(driveKcp);
    }

    public int port => ((IPEndPoint)_tcp.LocalEndPoint!).Port;

    private static (Socket tcp, Socket udp) bind()
    {
        // TCP takes a free port and UDP tries the same number. If another program has that one for
        // UDP, both are given up and a new pair is tried.
        while (true)
        {
            var tcp = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
            var udp = new Socket(AddressFamily.InterNetwork, SocketType.Dgram, ProtocolType.Udp) { ReceiveBufferSize = 1 << 20 };
            tcp.Bind(new IPEndPoint(IPAddress.Loopback, 0));
            try
            {
                udp.Bind(tcp.LocalEndPoint!);
                return (tcp, udp);
            }
            catch (SocketException)
            {
                tcp.Dispose();
                udp.Dispose();
            }
        }
    }

    private static void start(ThreadStart loop) => new Thread(loop) { IsBackground = true }.Start();

    public void Dispose()
    {
        // Set first, so the loops don't go round again; closing the sockets then wakes those that
        // are waiting in a call.
        _ended = true;
        dropLines();
        _tcp.Dispose();
        _udp.Dispose();
    }

    /// <summary>Under the one lock of the server.</summary>
    public T look<T>(Func<T> question)
    {
        lock (_lock)
            return question();
    }

    public int takenCount => look(() => taken.Count);

    /// <summary>Breaks all lines; the sessions stay.</summary>
    public void dropLines()
    {
        lock (_lock)
        {
            foreach (Line line in _lines.ToArray())
                line.close();
            _lines.Clear();
            // A KCP client that still sends from the same address gets a new line with its next
            // datagram.
            _kcpLines.Clear();
        }
    }

    /// <summary>As after a new start.</summary>
    public void forget()
    {
        // The lines stay, but a reconnect no longer finds its session and is refused.
        lock (_lock)
            _sessions.Clear();
    }

    /// <summary>
    /// Called with the lock held. The piece call takes it itself, because `append` runs outside it
    /// on the receiving thread. Frames behind the one that closed the line are dropped by the
    /// check.
    /// </summary>
    private void add(Line line)
    {
        _lines.Add(line);
        line.buffer.setPieceCall((bytes, pos, len) =>
        {
            lock (_lock)
                if (!line.isClosed)
                    onFrame(line, new BytesReadStream(bytes, pos, len));
        });
    }

    private void onFrame(Line line, BytesReadStream frame)
    {
        int id = frame.readRawUnsignedShort();
        // A new line may begin with anything but a reconnect: that opens a session, sends the
        // client its id and token, and then the same frame is handled as usual.
        if (line.session == null && id != TarloRequestType.SocketReconnect)
        {
            line.session = new SocketSession(this, _sessions.Count + 1);
            _sessions.Add(line.session);
            line.session.begin(line);
        }
        if (id == TarloRequestType.SocketReconnect)
        {
            (int session, int token, int expected) = (frame.readInt(), frame.readInt(), frame.readInt());
            // An unknown session gives null, a refused one false; both end in the same failure
            // message.
            line.session = _sessions.Find(known => known.id == session);
            if (line.session?.takeOver(line, token, (short)expected) != true)
                line.send(SocketSession.write(TarloRequestType.SocketReconnectFailed));
        }
        else
            line.session!.onFrame(line, id, frame);
    }

    // ---- TCP ----

    private async Task acceptAll()
    {
        try
        {
            while (!_ended)
            {
                Socket socket = await _tcp.AcceptAsync();
                // The connection is made and ended at once, so the client sees it break rather
                // than being refused.
                if (isAway)
                {
                    socket.Dispose();
                    continue;
                }
                var line = new TcpLine(socket);
                lock (_lock)
                    add(line);
                _ = receiveAll(line);
            }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    private static async Task receiveAll(TcpLine line)
    {
        byte[] bytes = new byte[_datagramMax];
        try
        {
            // Ends when the client closes (0 bytes), when the buffer refuses what it got, or when
            // the socket fails. The line is closed in all three cases.
            while (await line.socket.ReceiveAsync(bytes) is > 0 and var count && line.buffer.append(bytes, 0, count)) { }
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
        line.close();
    }

    // ---- KCP: clients are told apart by address and port ----

    private void receiveDatagrams()
    {
        byte[] bytes = new byte[_datagramMax];
        while (!_ended)
        {
            EndPoint from = new IPEndPoint(IPAddress.Any, 0);
            int count;
            try
            {
                count = _udp.ReceiveFrom(bytes, ref from);
            }
            catch (SocketException)
            {
                // A client that has gone; the next datagram is another's.
                continue;
            }
            catch (ObjectDisposedException)
            {
                return;
            }
            // Read and thrown away; to the client it looks like silence.
            if (isAway)
                continue;
            KcpLine? line;
            lock (_lock)
                if (!_kcpLines.TryGetValue(from, out line))
                {
                    _kcpLines.Add(from, line = new KcpLine(_udp, from));
                    add(line);
                }
            // Handled to the end before the next receive, so `bytes` can be used again.
            line.take(bytes.AsSpan(0, count));
        }
    }

    private void driveKcp()
    {
        while (!_ended)
        {
            KcpLine[] lines;
            // Copied under the lock and updated outside it, so that sending doesn't hold up the
            // other threads. KCP sends and repeats its datagrams from `update`, which is why this
            // has to go on without pause.
            lock (_lock)
                lines = _kcpLines.Values.ToArray();
            foreach (KcpLine line in lines)
                line.kcp.update(Environment.TickCount64);
            Thread.Sleep(5);
        }
    }
}

/// <summary>One connection of a client.</summary>
internal abstract class Line
{
    /// <summary>
    /// 262,144 bytes, enough to hold the 100,000-byte text of the tests without growing.
    /// </summary>
    public readonly LengthBasedFrameBytesBuffer buffer = new(1 << 18);
    public SocketSession? session;

    public bool isClosed { get; protected set; }

    public abstract void send(byte[] frame);
    public virtual void close() => isClosed = true;
}

internal sealed class TcpLine(Socket socket) : Line
{
    public readonly Socket socket = socket;

    /// <summary>
    /// A failed send only marks the line as closed. The session has stored the answer and sends it
    /// again on the next line.
    /// </summary>
    public override void send(byte[] frame)
    {
        try
        {
            socket.Send(frame);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            isClosed = true;
        }
    }

    public override void close()
    {
        base.close();
        socket.Dispose();
    }
}

/// <summary>
/// Owner of its own packet memory: `RentBuffer` hands out the line itself, the KCP writes into
/// `_packet`, and `Output` sends from there. `Dispose` therefore does nothing, as the same memory
/// serves the next packet.
/// </summary>
internal sealed class KcpLine : Line, IKcpOutput, IMemoryOwner<byte>
{
    /// <summary>
    /// A KCP message may only have as many parts as the window allows, so long frames go as several
    /// messages: 40,000 bytes as 16,384, 16,384 and 7,232. The receiver's frame buffer joins them
    /// again.
    /// </summary>
    private const int _block = 16384;

    private readonly Socket _socket;
    private readonly EndPoint _client;
    private readonly byte[] _packet = new byte[TarloSetting.kcpMTU];

    public readonly Kcp kcp;

    public KcpLine(Socket socket, EndPoint client)
    {
        _socket = socket;
        _client = client;
        kcp = new Kcp(1000, TarloSetting.kcpMTU, TarloSetting.kcpWndSize, this);
    }

    public Memory<byte> Memory => _packet;
    public IMemoryOwner<byte> RentBuffer(int length) => this;
    public void Dispose() { }

    public void Output(IMemoryOwner<byte> buffer, int validLength)
    {
        try
        {
            if (!isClosed)
                _socket.SendTo(_packet.AsSpan(0, validLength), _client);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
    }

    public override void send(byte[] frame)
    {
        for (int off = 0; off < frame.Length; off += _block)
            kcp.send(frame.AsSpan(off, Math.Min(_block, frame.Length - off)));
    }

    public void take(ReadOnlySpan<byte> datagram)
    {
        kcp.input(datagram);
        // One datagram can complete several messages or none; a negative size means that nothing
        // is whole yet.
        while (kcp.peekSize() is >= 0 and var size)
        {
            byte[] message = new byte[size];
            kcp.receive(message);
            buffer.append(message, 0, size);
        }
    }
}
