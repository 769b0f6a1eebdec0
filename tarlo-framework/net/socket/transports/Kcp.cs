using System.Buffers;
using System.Buffers.Binary;

namespace TarloEngine;

/// <summary>Lends the protocol its buffers and sends what it has filled.</summary>
public interface IKcpOutput
{
    IMemoryOwner<byte> RentBuffer(int length);

    /// <summary>One datagram: so many bytes of a buffer that was lent.</summary>
    void Output(IMemoryOwner<byte> buffer, int validLength);
}

/// <summary>
/// One end of a KCP conversation: messages arrive whole and in order although datagrams get lost, doubled and mixed up. Messages are
/// cut into numbered segments; the other end acknowledges each, and what it doesn't acknowledge is sent again, early and without
/// slowing down, as speed counts for more than a few bytes. Any thread.
/// </summary>
public sealed class Kcp(uint conversation, int mtu, int window, IKcpOutput output)
{
    // Each segment has 24 bytes in front, little-endian: conversation (4), command (1), parts of the message behind it (1),
    // free window (2), time (4), number (4), number expected next (4), length of its data (4).
    private const int _headLen = 24;
    private const byte _push = 81;
    private const byte _acknowledge = 82;
    private const byte _askWindow = 83;
    private const byte _tellWindow = 84;

    /// <summary>Milliseconds between two turns of sending.</summary>
    private const int _interval = 16;
    /// <summary>A segment is sent again once so many later ones have been acknowledged.</summary>
    private const int _skipsToResend = 2;
    private const int _firstWait = 200;
    private const int _shortestWait = 30;
    private const int _longestWait = 5000;
    private const int _askDelay = 500;

    private sealed class Segment(byte[] data, int partsBehind)
    {
        public readonly byte[] data = data;
        public readonly int partsBehind = partsBehind;
        public uint number;
        public bool isSent;
        public long resendTime;
        public int wait;
        public int skips;
    }

    private readonly Lock _lock = new();

    private readonly Queue<Segment> _unsent = new();
    /// <summary>Sent and not acknowledged, by number.</summary>
    private readonly List<Segment> _inFlight = [];
    private uint _nextNumber;
    /// <summary>How many segments the other end has room for; until it says so, no fewer than this end.</summary>
    private int _peerWindow = int.MaxValue;

    private readonly List<(uint number, uint time)> _acknowledgements = [];
    /// <summary>Came before its turn.</summary>
    private readonly Dictionary<uint, Segment> _early = [];
    /// <summary>In order, until it is taken out.</summary>
    private readonly Queue<Segment> _ready = new();
    private uint _expected;

    private long _now;
    private long _lastTurn = long.MinValue / 2;
    private long _askTime;
    private bool _mustTell;
    private int _averageTrip;
    private int _tripSpread;
    private int _wait = _firstWait;

    private IMemoryOwner<byte> _packet = null!;
    private int _packetLen;

    private int partLen => mtu - _headLen;

    /// <summary>Numbers wrap: what lies less than half the way round behind another comes after it.</summary>
    private static int distance(uint from, uint to) => (int)(to - from);

    // ---- messages ----

    /// <summary>The other end must have room for all parts of a message to put it together.</summary>
    public int longestMessage => Math.Min(window - 1, byte.MaxValue) * partLen;

    /// <summary>Takes a message. False if it is too long.</summary>
    public bool send(ReadOnlySpan<byte> message)
    {
        if (message.Length > longestMessage)
            return false;
        int parts = Math.Max(1, (message.Length + partLen - 1) / partLen);
        lock (_lock)
            while (parts-- > 0)
            {
                int length = Math.Min(partLen, message.Length);
                _unsent.Enqueue(new Segment(message[..length].ToArray(), parts));
                message = message[length..];
            }
        return true;
    }

    /// <summary>The length of the next message; −1 while none is whole.</summary>
    public int peekSize()
    {
        lock (_lock)
            return _ready.TryPeek(out Segment? first) && _ready.Count > first.partsBehind
                ? _ready.Take(first.partsBehind + 1).Sum(part => part.data.Length)
                : -1;
    }

    /// <summary>Takes the next message out, and answers its length; −1 if there is none or it doesn't fit.</summary>
    public int receive(Span<byte> to)
    {
        lock (_lock)
        {
            int size = peekSize();
            if (size < 0 || size > to.Length)
                return -1;
            bool wasFull = _ready.Count >= window;
            // As many as the first one tells: the others may contradict it.
            for (int parts = _ready.Peek().partsBehind; parts >= 0; parts--)
            {
                byte[] data = _ready.Dequeue().data;
                data.CopyTo(to);
                to = to[data.Length..];
            }
            takeReady();
            _mustTell |= wasFull;
            return size;
        }
    }

    // ---- datagrams in ----

    /// <summary>Takes a datagram. False if it doesn't belong to this conversation, or has a part of a message that could never be whole here.</summary>
    public bool input(ReadOnlySpan<byte> datagram)
    {
        if (datagram.Length < _headLen)
            return false;
        lock (_lock)
        {
            uint? latest = null;
            while (datagram.Length >= _headLen)
            {
                int length = BinaryPrimitives.ReadInt32LittleEndian(datagram[20..]);
                int command = datagram[4];
                if (BinaryPrimitives.ReadUInt32LittleEndian(datagram) != conversation || length < 0 || length > datagram.Length - _headLen || command is < _push or > _tellWindow
                    || command == _push && datagram[5] >= window)
                    return false;
                uint time = BinaryPrimitives.ReadUInt32LittleEndian(datagram[8..]);
                uint number = BinaryPrimitives.ReadUInt32LittleEndian(datagram[12..]);
                uint expected = BinaryPrimitives.ReadUInt32LittleEndian(datagram[16..]);
                _peerWindow = BinaryPrimitives.ReadUInt16LittleEndian(datagram[6..]);
                _inFlight.RemoveAll(segment => distance(segment.number, expected) > 0);
                if (command == _push)
                    onPush(number, time, new Segment(datagram.Slice(_headLen, length).ToArray(), datagram[5]));
                else if (command == _acknowledge)
                {
                    measure((int)((uint)_now - time));
                    _inFlight.RemoveAll(segment => segment.number == number);
                    if (latest == null || distance(latest.Value, number) > 0)
                        latest = number;
                }
                else
                    _mustTell |= command == _askWindow;
                datagram = datagram[(_headLen + length)..];
            }
            if (latest != null)
                foreach (Segment segment in _inFlight)
                    if (distance(segment.number, latest.Value) > 0)
                        segment.skips++;
            return true;
        }
    }

    private void onPush(uint number, uint time, Segment segment)
    {
        int place = distance(_expected, number);
        if (place >= window)
            return;
        // Also one that came before: its acknowledgement got lost.
        _acknowledgements.Add((number, time));
        if (place >= 0 && _early.TryAdd(number, segment))
            takeReady();
    }

    private void takeReady()
    {
        while (_ready.Count < window && _early.Remove(_expected, out Segment? segment))
        {
            _ready.Enqueue(segment);
            _expected++;
        }
    }

    /// <summary>Learns from a round trip how long to wait for the next ones.</summary>
    private void measure(int trip)
    {
        if (trip < 0)
            return;
        if (_averageTrip == 0)
        {
            _averageTrip = trip;
            _tripSpread = trip / 2;
        }
        else
        {
            _tripSpread = (3 * _tripSpread + Math.Abs(trip - _averageTrip)) / 4;
            _averageTrip = Math.Max(1, (7 * _averageTrip + trip) / 8);
        }
        _wait = Math.Clamp(_averageTrip + Math.Max(_interval, 4 * _tripSpread), _shortestWait, _longestWait);
    }

    // ---- datagrams out ----

    /// <summary>To be called often, with a millisecond counter: sends what is due.</summary>
    public void update(long now)
    {
        lock (_lock)
            if (now - _lastTurn >= _interval)
                flush(now);
    }

    /// <summary>Sends what is due at once.</summary>
    public void flush(long now)
    {
        lock (_lock)
        {
            _now = _lastTurn = now;
            _packet = output.RentBuffer(mtu);
            foreach ((uint number, uint time) in _acknowledgements)
                put(_acknowledge, number, time);
            _acknowledgements.Clear();
            tellWindows();
            fillWindow();
            foreach (Segment segment in _inFlight)
                if (isDue(segment))
                    put(_push, segment.number, (uint)now, segment);
            endPacket();
            _packet.Dispose();
        }
    }

    private void tellWindows()
    {
        // The word that there is room again may have got lost.
        if (_peerWindow == 0 && _now >= _askTime)
        {
            _askTime = _now + _askDelay;
            put(_askWindow, 0, 0);
        }
        if (_mustTell)
            put(_tellWindow, 0, 0);
        _mustTell = false;
    }

    private void fillWindow()
    {
        uint oldest = _inFlight.Count > 0 ? _inFlight[0].number : _nextNumber;
        while (_unsent.Count > 0 && distance(oldest, _nextNumber) < Math.Min(window, _peerWindow))
        {
            Segment segment = _unsent.Dequeue();
            segment.number = _nextNumber++;
            _inFlight.Add(segment);
        }
    }

    private bool isDue(Segment segment)
    {
        if (!segment.isSent)
            segment.wait = _wait;
        else if (_now >= segment.resendTime)
            segment.wait = Math.Min(segment.wait * 3 / 2, _longestWait);
        else if (segment.skips < _skipsToResend)
            return false;
        segment.isSent = true;
        segment.skips = 0;
        segment.resendTime = _now + segment.wait;
        return true;
    }

    private void put(byte command, uint number, uint time, Segment? segment = null)
    {
        ReadOnlySpan<byte> data = segment?.data;
        if (_packetLen + _headLen + data.Length > mtu)
            endPacket();
        Span<byte> to = _packet.Memory.Span[_packetLen..];
        BinaryPrimitives.WriteUInt32LittleEndian(to, conversation);
        to[4] = command;
        to[5] = (byte)(segment?.partsBehind ?? 0);
        BinaryPrimitives.WriteUInt16LittleEndian(to[6..], (ushort)Math.Max(0, window - _ready.Count));
        BinaryPrimitives.WriteUInt32LittleEndian(to[8..], time);
        BinaryPrimitives.WriteUInt32LittleEndian(to[12..], number);
        BinaryPrimitives.WriteUInt32LittleEndian(to[16..], _expected);
        BinaryPrimitives.WriteInt32LittleEndian(to[20..], data.Length);
        data.CopyTo(to[_headLen..]);
        _packetLen += _headLen + data.Length;
    }

    private void endPacket()
    {
        if (_packetLen > 0)
            output.Output(_packet, _packetLen);
        _packetLen = 0;
    }
}
