namespace TarloEngine;

/// <summary>
/// The client's end of a lasting connection. Messages are numbered in both directions; after a broken line the two ends tell each
/// other what they have, and send the rest again. The main thread owns it; threads of its own write, send, receive and read.
/// </summary>
public partial class BaseSocket
{
    /// <summary>No connection, and none on its way.</summary>
    public const int Closed = 1;
    public const int Connecting = 2;
    public const int Connected = 3;

    // Why a connection was closed.
    public const int Close_Initiative = 1;
    public const int Close_ChannelInactive = 2;
    public const int Close_ReconnectFailed = 3;
    public const int Close_Error = 4;
    public const int Close_TimeOut = 5;
    public const int Close_Test = 6;

    private readonly bool _useKCP = TarloSetting.useKCP;
    /// <summary>No threads of its own: frames are written on the main thread, and the system calls back.</summary>
    internal readonly bool isAsync = TarloSetting.socketUseAsync;

    /// <summary>
    /// Held while a frame is written or read, and while the connection changes. So each frame belongs to one connection as a whole,
    /// and the numbers that a reconnect begins with hold.
    /// </summary>
    internal readonly Lock line = new();

    private BaseServer _server = null!;
    private volatile int _state = Closed;
    private volatile int _doIndex;
    private volatile bool _disposed;
    private volatile BaseSocketContent? _content;
    private int _secondLastTime;

    private BaseThread? _sendThread;
    private BaseThread? _receiveThread;
    private BaseThread? _kcpThread;

    private Action? _connectCall;
    private Action? _connectFailedCall;
    private Action? _closeCall;
    private Func<int, BaseResponse?> _createResponseFunc = BytesControl.createResponse;

    public BaseSocket()
    {
        _sendQueue = new SBatchQueue<BaseRequest>(writeQueued);
        _receiveQueue = new SBatchQueue<BaseResponse>(runResponse);
        _tryConnectTime = new AffairTimeOut(retryConnect, 1);
    }

    // ---- set-up ----

    public void setServer(BaseServer server) => _server = server;
    public void setConnectCall(Action? func) => _connectCall = func;
    /// <summary>Called when no address of the host has answered.</summary>
    public void setConnectFailedCall(Action? func) => _connectFailedCall = func;
    /// <summary>Called when a connection has ended for good and this end didn't want it to.</summary>
    public void setCloseCall(Action? func) => _closeCall = func;
    public void setCreateResponseFunc(Func<int, BaseResponse?> func) => _createResponseFunc = func;

    public void init()
    {
        if (TarloSetting.messageUsePool)
            _readStream.setDataPool(BytesControl.netDataPool);
    }

    // ---- state ----

    public int getState() => _state;
    /// <summary>Counts connections and attempts; whatever belongs to an earlier one is out of date.</summary>
    public int getDoIndex() => _doIndex;
    public bool isConnect() => _state == Connected;
    public bool isConnecting() => _state == Connecting;
    public bool isReconnecting() => _reconnecting;
    /// <summary>Whether the game may go on as if connected.</summary>
    public bool isConnectForLogic() => _reconnecting || isConnect();

    // ---- time ----

    public void onFrame(int delay)
    {
        if ((_secondLastTime += delay) > 999)
        {
            _secondLastTime = 0;
            onSecond();
        }
        // What arrives before the game has been told of its new connection waits for that.
        if (_state != Connecting)
            runReceived();
        toFlush();
    }

    private void onSecond()
    {
        if (_reconnecting && --_reconnectLastTime <= 0)
        {
            Ctrl.log("重连超时,连接关闭");
            reconnectFailed();
        }
        // A reconnect may need all of them.
        if (TarloSetting.messageUsePool && !_reconnecting)
            trimRequests();
        switch (_state)
        {
            case Closed:
                _tryConnectTime.onSecond();
                break;
            case Connecting:
                if (++_connectTime < _connectTimeMax)
                    break;
                Ctrl.log("连接中超时");
                preConnectFailedForIO();
                break;
            case Connected:
                pingOnSecond();
                break;
        }
    }

    // ---- threads ----

    /// <summary>Most games never connect: the threads begin with the first attempt.</summary>
    private void startThreads()
    {
        if (_sendThread != null || _kcpThread != null || isAsync && !_useKCP)
            return;
        Ctrl.print("启动socket线程");
        if (_useKCP)
            _kcpThread = startThread("kcpThread", content => content.onKcpLoop());
        if (isAsync)
            return;
        _sendThread = startThread("ioSendThread", _useKCP ? content => content.kcpSendLoop() : content => runSendQueue(content));
        _receiveThread = startThread("ioReceiveThread", content => content.receiveLoopOnce());
        _receiveThread.setSleepTime(1);
    }

    private BaseThread startThread(string name, Action<BaseSocketContent> turn)
    {
        var thread = new BaseThread(name);
        thread.setRunCall(() =>
        {
            if (!_disposed && _content is { isOpen: true } content)
                turn(content);
        });
        thread.start();
        ThreadControl.addThread(thread);
        return thread;
    }

    private static void stopThread(ref BaseThread? thread)
    {
        if (thread == null)
            return;
        thread.exit();
        ThreadControl.removeThread(thread);
        thread = null;
    }

    public void notifySendThread() => _sendThread?.notifyFunc();

    /// <summary>The end of the socket itself, with the program.</summary>
    public void dispose()
    {
        closeAndClear();
        _disposed = true;
        _lastWords.Wait();
        stopThread(ref _kcpThread);
        stopThread(ref _sendThread);
        stopThread(ref _receiveThread);
    }
}
