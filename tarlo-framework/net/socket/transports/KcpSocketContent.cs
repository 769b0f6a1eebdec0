using System.Buffers;
using System.Net;
using System.Net.Sockets;

namespace TarloEngine;

/// <summary>A connection over datagrams, which the KCP protocol makes a reliable one.</summary>
public class KcpSocketContent(BaseSocket parent, int doIndex) : BaseSocketContent(parent, doIndex)
{
    private const int _conversation = 1000;
    /// <summary>The other end must be able to hold all parts of a message of the protocol. The frame buffer joins frames that were cut.</summary>
    private const int _blockSize = 16 * 1024;

    private readonly byte[] _sendBuff = new byte[TarloSetting.kcpMTU];
    private readonly byte[] _receiveCache = new byte[TarloSetting.kcpMTU];
    private byte[] _receiveCach2 = new byte[TarloSetting.msgBufSize];
    /// <summary>Datagrams for the sending thread, each behind its length. Locked while it is used.</summary>
    private readonly BytesWriteStream _sendStream = new();
    private MemOwner _sendMem = null!;
    private Kcp _kcp = null!;
    private bool _isAnswered;

    protected override Socket toCreateSocket(IPAddress address)
    {
        // A whole window may arrive at once.
        int window = TarloSetting.kcpWndSize * TarloSetting.kcpMTU * 2;
        return new Socket(address.AddressFamily, SocketType.Dgram, ProtocolType.Udp)
        {
            SendBufferSize = Math.Max(window, TarloSetting.socketSendBufSize),
            ReceiveBufferSize = Math.Max(window, TarloSetting.socketReceiveBufSize),
        };
    }

    protected override void onConnectSuccess()
    {
        _sendMem = new MemOwner(_sendBuff);
        _kcp = new Kcp(_conversation, TarloSetting.kcpMTU, TarloSetting.kcpWndSize, new Handler(this));
        // A datagram socket "connects" to nobody: the connection stands when something comes back.
        base.onConnectSuccess();
    }

    // ---- receiving ----

    protected override bool toReceiveLoopOnce()
    {
        try
        {
            return onReceived(_socket!.Receive(_receiveCache));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            return false;
        }
    }

    protected override ArraySegment<byte> beginReceive() => _receiveCache;

    protected override bool onReceived(int count) => count == 0 ? isOpen : toKCPReceive(count);

    private bool toKCPReceive(int count)
    {
        if (!_kcp.input(_receiveCache.AsSpan(0, count)))
        {
            Ctrl.warnLogForIO("ukcp input fail. res:", count);
            return false;
        }
        if (!_isAnswered)
        {
            _isAnswered = true;
            ThreadControl.addMainFunc(() =>
            {
                if (checkIsCurrent())
                    _parent.preConnectSuccessForIO();
            });
        }
        while (_kcp.peekSize() is >= 0 and var size)
        {
            if (size > _receiveCach2.Length)
            {
                Ctrl.warnLogForIO("kcp Receive时,_receiveCach2超出预设尺寸", size);
                _receiveCach2 = new byte[size];
            }
            _kcp.receive(_receiveCach2);
            if (!_receiveBuffer.append(_receiveCach2, 0, size))
                return false;
        }
        return true;
    }

    // ---- sending ----

    internal override void toSendStream(BytesWriteStream stream) => toSendBlocks(stream.getBuf().AsSpan(0, stream.length()));

    protected override void sendLast(byte[] frames)
    {
        toSendBlocks(frames);
        _kcp.flush(Environment.TickCount64);
        kcpSendLoop();
    }

    private void toSendBlocks(ReadOnlySpan<byte> frames)
    {
        int blockSize = Math.Min(_blockSize, _kcp.longestMessage);
        for (; frames.Length > blockSize; frames = frames[blockSize..])
            _kcp.send(frames[..blockSize]);
        _kcp.send(frames);
    }

    internal override void onKcpLoop()
    {
        _parent.runSendQueue(this);
        _kcp.update(Environment.TickCount64);
    }

    internal override void kcpSendLoop()
    {
        lock (_sendStream)
        {
            byte[] bytes = _sendStream.getBuf();
            for (int at = 0; at < _sendStream.length();)
            {
                int length = bytes[at] << 8 | bytes[at + 1];
                toSend(bytes, at + 2, length);
                at += 2 + length;
            }
            _sendStream.clear();
        }
    }

    private void output(int length)
    {
        if (!isOpen)
            return;
        if (_parent.isAsync)
        {
            // A datagram doesn't wait for the other end.
            toSend(_sendBuff, 0, length);
            return;
        }
        lock (_sendStream)
        {
            _sendStream.writeRawUnsignedShort(length);
            _sendStream.writeByteArr(_sendBuff, 0, length);
        }
        _parent.notifySendThread();
    }

    /// <summary>What the protocol sends, one datagram at a time.</summary>
    private sealed class Handler(KcpSocketContent content) : IKcpOutput
    {
        public IMemoryOwner<byte> RentBuffer(int length) => content._sendMem;

        public void Output(IMemoryOwner<byte> buffer, int validLength) => content.output(validLength);
    }

    /// <summary>Lends a buffer that is never given back.</summary>
    private sealed class MemOwner(byte[] mem) : IMemoryOwner<byte>
    {
        public Memory<byte> Memory => mem;

        public void Dispose() { }
    }
}
