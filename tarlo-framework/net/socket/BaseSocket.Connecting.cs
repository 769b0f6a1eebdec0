using System.Net;

namespace TarloEngine;

public partial class BaseSocket
{
    private const int _connectTimeMax = 10;
    private const int _usualTryCount = 3;

    /// <summary>A host is looked up once.</summary>
    private readonly SMap<string, IPAddressInfo> _ipInfoDic = new();
    /// <summary>The rest between two passes over the addresses.</summary>
    private readonly AffairTimeOut _tryConnectTime;
    private string _host = "";
    private int _port;
    private IPAddressInfo? _currentInfo;
    private IPAddress? _hostAddress;
    private int _connectTime;
    private int _currentTryCount;
    /// <summary>0 for no limit.</summary>
    private int _tryCountMax;

    /// <summary>Connects anew. Ends in the connect call or, after three passes over the host's addresses, in the connect-failed call.</summary>
    public void connect(string host, int port)
    {
        _tryCountMax = _usualTryCount;
        preConnect(host, port);
    }

    /// <summary>The same with the limit of tries as it is.</summary>
    public void preConnect(string host, int port)
    {
        close();
        if (_disposed)
            return;
        _host = host;
        _port = port;
        _currentTryCount = 0;
        toGetDNS();
    }

    public void reConnect() => preConnectAfterAddress();

    public void preConnectAfterAddress()
    {
        _currentTryCount = 0;
        toConnectOnce();
    }

    public void stopConnect() => _tryConnectTime.stop();

    /// <summary>Forgets which host to connect to.</summary>
    public void clearAddress()
    {
        _currentInfo = null;
        _hostAddress = null;
    }

    // ---- addresses ----

    private void toGetDNS()
    {
        _state = Connecting;
        _connectTime = 0;
        int doIndex = moveOn();
        _currentInfo = _ipInfoDic.get(_host);
        if (_currentInfo == null && IPAddress.TryParse(_host, out IPAddress? address))
        {
            Ctrl.debugLog("dns下");
            registerAddresses([address]);
        }
        if (_currentInfo != null)
        {
            preConnectAfterAddress();
            return;
        }
        Ctrl.debugLog("dns上");
        // A host that nobody knows has to be reported as well.
        _currentTryCount++;
        _ = lookUp(_host, doIndex);
    }

    private async Task lookUp(string host, int doIndex)
    {
        IPAddress[] addresses = [];
        try
        {
            addresses = await Dns.GetHostAddressesAsync(host).ConfigureAwait(false);
        }
        catch (Exception e)
        {
            Ctrl.printExceptionForIO(e);
        }
        ThreadControl.addMainFunc(() => onLookedUp(addresses, doIndex));
    }

    private void onLookedUp(IPAddress[] addresses, int doIndex)
    {
        if (doIndex != _doIndex)
        {
            Ctrl.print("dns获取完，已经到下个index");
            return;
        }
        if (addresses.Length == 0)
        {
            Ctrl.print("解析dns失败");
            preConnectFailedForIO();
            return;
        }
        Ctrl.print("dns看收到的上地址", string.Join<IPAddress>(' ', addresses));
        registerAddresses(addresses);
        preConnectAfterAddress();
    }

    private void registerAddresses(IPAddress[] addresses)
    {
        _currentInfo = new IPAddressInfo(_host);
        _currentInfo.parse(addresses);
        _ipInfoDic.put(_host, _currentInfo);
    }

    // ---- attempts ----

    private void toConnectOnce()
    {
        Ctrl.print("connectOnce");
        toCloseForConnect();
        if (_currentInfo == null)
        {
            Ctrl.errorLog("此时不该没有currentInfo");
            toGetDNS();
            return;
        }
        startThreads();
        _hostAddress = _currentInfo.getOnce();
        _connectTime = 0;
        _currentTryCount++;
        int doIndex = moveOn();
        BaseSocketContent content = _useKCP ? new KcpSocketContent(this, doIndex) : new TCPSocketContent(this, doIndex);
        _content = content;
        _state = Connecting;
        Ctrl.print("toConnect一次:", _hostAddress, content.GetHashCode());
        content.connect(_hostAddress, _port);
    }

    private void retryConnect()
    {
        if (_currentInfo == null)
            toGetDNS();
        else
            toConnectOnce();
    }

    /// <summary>An attempt has failed. One try is one pass over the addresses.</summary>
    internal void preConnectFailedForIO()
    {
        if (_state != Connecting)
            return;
        Ctrl.log("socket连接失败一次", _doIndex);
        _currentInfo?.failOnce();
        toCloseForConnect();
        if (_tryCountMax > 0 && _currentTryCount >= _tryCountMax)
            Guard.run(_connectFailedCall);
        else if (_currentInfo == null || _currentInfo.isCircle())
            _tryConnectTime.start();
        else
        {
            _currentTryCount--;
            toConnectOnce();
        }
    }

    private void toCloseForConnect()
    {
        if (_state != Closed)
            disconnect();
    }

    /// <summary>The line can carry bytes: sets the numbers, then lets the first ones through.</summary>
    internal void beginLine(BaseSocketContent content)
    {
        if (_reconnecting)
        {
            Ctrl.print("发送重连消息", _receiveID, _receiveMsgIndex);
            clearPing();
            clearSend();
            content.open();
            sendAbs(SocketReconnectRequest.create(_receiveID, _receiveToken, _receiveMsgIndex));
        }
        else
        {
            clear();
            content.open();
        }
        sendPingRequest();
    }

    /// <summary>The other end is there.</summary>
    internal void preConnectSuccessForIO()
    {
        if (_state != Connecting)
            return;
        _state = Connected;
        Ctrl.print("socket连接成功:", _doIndex);
        if (!_reconnecting)
            Guard.run(_connectCall);
    }

    /// <summary>What belongs to the connection or attempt until now is out of date.</summary>
    private int moveOn()
    {
        lock (line)
            return ++_doIndex;
    }

    private void disconnect()
    {
        _state = Closed;
        moveOn();
        _content?.close();
        _content = null;
    }
}
