using System.Net;
using System.Net.Sockets;

namespace TarloEngine;

/// <summary>
/// The transport of one connection or attempt. It tells its socket on the main thread how it went and when the line is dead;
/// whatever it tells after the socket has moved on is ignored.
/// </summary>
public abstract class BaseSocketContent(BaseSocket parent, int doIndex)
{
    /// <summary>Milliseconds that a stuck line has to take the last words.</summary>
    private const int _lastWordsPatience = 1000;

    protected readonly BaseSocket _parent = parent;
    protected Socket? _socket;
    protected LengthBasedFrameBytesBuffer _receiveBuffer = null!;
    /// <summary>What the system is sending.</summary>
    protected Task _sending = Task.CompletedTask;
    private int _clozed;

    public readonly int doIndex = doIndex;

    /// <summary>Held while frames are handed to the line, so that two threads never mix theirs.</summary>
    internal readonly Lock sendTurn = new();

    /// <summary>The line carries bytes, and the numbers for them are set.</summary>
    internal volatile bool isOpen;

    public bool checkIsCurrent() => _parent.getDoIndex() == doIndex;

    /// <summary>The system is still at the last part that it was given.</summary>
    public bool isSending() => !_sending.IsCompleted;

    // ---- connecting ----

    internal void connect(IPAddress address, int port)
    {
        Ctrl.log("socketContent发起一次连接", doIndex, address);
        if (TarloSetting.openCheck && _socket != null)
            Ctrl.errorLog("连接时,不该已存在socket");
        _ = Task.Run(async () =>
        {
            bool success = false;
            try
            {
                Socket socket = toCreateSocket(address);
                _socket = socket;
                if (_clozed == 0)
                    await socket.ConnectAsync(address, port).ConfigureAwait(false);
                success = socket.Connected;
            }
            catch (Exception e)
            {
                Ctrl.debugLogForIO(e.Message);
            }
            Ctrl.debugLogForIO("socketContent连接结果,success:", success, GetHashCode());
            ThreadControl.addMainFunc(() => onConnected(success));
        });
    }

    protected abstract Socket toCreateSocket(IPAddress address);

    private void onConnected(bool success)
    {
        if (!checkIsCurrent())
            // It may have been closed before there was anything to close.
            doClose();
        else if (success)
            onConnectSuccess();
        else
            _parent.preConnectFailedForIO();
    }

    protected virtual void onConnectSuccess()
    {
        _receiveBuffer = new LengthBasedFrameBytesBuffer(TarloSetting.msgBufSize);
        _receiveBuffer.setPieceCall(onPiece);
        _receiveBuffer.setErrorCall(message =>
        {
            Ctrl.printForIO("socket读取失败:" + message);
            preBeClose(2);
        });
        _parent.beginLine(this);
    }

    /// <summary>Lets the first bytes through, in both directions.</summary>
    internal void open()
    {
        isOpen = true;
        if (_parent.isAsync)
            _ = Task.Run(toBeginReceive);
    }

    // ---- closing ----

    /// <summary>The line is dead. The way tells where that showed.</summary>
    protected void preBeClose(int way)
    {
        doClose();
        if (Interlocked.Exchange(ref _clozed, 1) == 1)
            return;
        Ctrl.debugLogForIO("preBeClose2", way, GetHashCode());
        ThreadControl.addMainFunc(() =>
        {
            if (checkIsCurrent())
                _parent.beClose();
        });
    }

    internal void close()
    {
        if (Interlocked.Exchange(ref _clozed, 1) == 1)
            return;
        Ctrl.debugLogForIO("socketContentClose");
        doClose();
    }

    /// <summary>Closes when the last frames have been sent, which nobody needs to wait for.</summary>
    internal Task closeAfterSending(byte[] frames) => Interlocked.Exchange(ref _clozed, 1) == 1 ? Task.CompletedTask : Task.Run(() =>
    {
        // Wakes whoever is stuck in sending.
        using var patience = new Timer(_ => doClose(), null, _lastWordsPatience, Timeout.Infinite);
        lock (sendTurn)
            sendLast(frames);
        doClose();
    });

    protected virtual void doClose()
    {
        isOpen = false;
        try
        {
            // What was sent arrives, and whoever waits for bytes wakes up.
            if (_socket is { Connected: true })
                _socket.Shutdown(SocketShutdown.Both);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
        }
        _socket?.Dispose();
    }

    internal void closeTest()
    {
        if (_socket is not { Connected: true })
            return;
        Ctrl.print("测试断开");
        _socket.Dispose();
    }

    // ---- receiving ----

    private void onPiece(byte[] bytes, int pos, int len)
    {
        lock (_parent.line)
            if (checkIsCurrent())
                _parent.onePiece(bytes, pos, len);
    }

    /// <summary>One turn of the receiving thread.</summary>
    internal void receiveLoopOnce()
    {
        _parent.socketTick();
        if (!_socket!.Connected)
            preBeClose(4);
        else if (!tryReceive())
            preBeClose(8);
    }

    private bool tryReceive()
    {
        try
        {
            return toReceiveLoopOnce();
        }
        catch (Exception e)
        {
            Ctrl.errorLogForIO(e);
            return false;
        }
    }

    /// <summary>Waits for bytes. False when no more will come.</summary>
    protected abstract bool toReceiveLoopOnce();

    // Without a thread: the system calls back.
    private async Task toBeginReceive()
    {
        try
        {
            int count;
            do
            {
                count = await _socket!.ReceiveAsync(beginReceive()).ConfigureAwait(false);
                _parent.socketTick();
            }
            while (onReceived(count));
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            if (_socket!.Connected)
                Ctrl.printForIO("preBeClose3 出错时，依然判定连接中");
        }
        catch (Exception e)
        {
            // Whoever waits for an answer must learn that none will come.
            Ctrl.errorLogForIO(e);
        }
        preBeClose(3);
    }

    /// <summary>Where the next bytes go.</summary>
    protected abstract ArraySegment<byte> beginReceive();

    /// <summary>Takes the bytes that have come. False when no more will.</summary>
    protected abstract bool onReceived(int count);

    // ---- sending ----

    /// <summary>Sends frames behind all others, and waits until they are gone.</summary>
    protected abstract void sendLast(byte[] frames);

    /// <summary>Sends frames, and waits until the system has taken them.</summary>
    internal abstract void toSendStream(BytesWriteStream stream);

    /// <summary>Has the system send the bytes, which must stay as they are until it is done.</summary>
    internal virtual void sendAsyncOnce(byte[] bytes, int off, int length) { }

    /// <summary>One turn of the thread that drives the KCP protocol.</summary>
    internal virtual void onKcpLoop() { }

    /// <summary>One turn of the thread that sends the protocol's datagrams.</summary>
    internal virtual void kcpSendLoop() { }

    protected void toBeginSend(byte[] bytes, int off, int length) => _sending = Task.Run(async () =>
    {
        try
        {
            for (int sent = 0; sent < length;)
                sent += await _socket!.SendAsync(bytes.AsMemory(off + sent, length - sent)).ConfigureAwait(false);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            preBeClose(5);
        }
    });

    protected void toSend(byte[] bytes, int off, int length)
    {
        try
        {
            _socket!.Send(bytes, off, length, SocketFlags.None);
        }
        catch (Exception e) when (e is SocketException or ObjectDisposedException)
        {
            preBeClose(7);
        }
    }
}
