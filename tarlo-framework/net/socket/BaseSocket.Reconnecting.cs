namespace TarloEngine;

public partial class BaseSocket
{
    private bool _openReconnect;
    private bool _reconnecting;
    /// <summary>Seconds left for the reconnect.</summary>
    private int _reconnectLastTime;
    /// <summary>The number of the next request when the connection broke.</summary>
    private short _disConnectLastSendIndex;
    // By these the server knows this end again.
    private int _receiveID = -1;
    private int _receiveToken = -1;
    private Task _lastWords = Task.CompletedTask;

    /// <summary>Whether a broken connection is taken up again.</summary>
    public void setOpenReconnect(bool value) => _openReconnect = value;
    public bool isOpenReconnect() => _openReconnect;

    /// <summary>The server would know this end again.</summary>
    public bool canReconnect() => _receiveID > 0;

    /// <summary>The server has said how it will know this end.</summary>
    internal void setReceiveInfo(int receiveID, int token)
    {
        if (canReconnect())
            return;
        _receiveID = receiveID;
        _receiveToken = token;
    }

    // ---- closing ----

    /// <summary>Ends the connection, or whatever was to become one. No call follows.</summary>
    public void close()
    {
        if (_state != Closed)
            closeForIO(Close_Initiative);
        else if (_reconnecting)
            realClose(true);
        stopConnect();
        clearAddress();
    }

    public void closeAndClear()
    {
        close();
        clear();
    }

    /// <summary>Cuts the line as a failing network would.</summary>
    public void closeTest() => _content?.closeTest();

    /// <summary>The line of a connection or attempt is dead.</summary>
    internal void beClose()
    {
        if (_state == Connecting)
            preConnectFailedForIO();
        else
            closeForIO(Close_ChannelInactive);
    }

    private void closeForIO(int reason) => closeForIO(reason, true);

    private void closeForIO(int reason, bool canReconnect)
    {
        ThreadControl.checkCurrentIsMainThread();
        int doIndex = _doIndex;
        if (reason == Close_Initiative)
            sayGoodbye();
        else
            // What came before the end counts: it may say that there is nothing to reconnect to.
            runReceived();
        if (_state == Closed || doIndex != _doIndex)
            return;
        stopConnect();
        disconnect();
        Ctrl.print("连接断开,reason:", reason, doIndex);
        if (_openReconnect && reason != Close_Initiative && canReconnect && this.canReconnect())
            toReconnect();
        else
            realClose(reason == Close_Initiative);
    }

    private void sayGoodbye()
    {
        if (_content is not { isOpen: true } content)
            return;
        sendAbs(SocketCloseRequest.create());
        _lastWords = content.closeAfterSending(takeUnsent());
    }

    /// <summary>The end for good.</summary>
    private void realClose(bool byInitiative)
    {
        clear();
        for (int i = 0; i < _sendCacheRequestQueue.Length; i++)
            releaseCached(i);
        if (!byInitiative)
            Guard.run(_closeCall);
    }

    // ---- reconnecting ----

    private void toReconnect()
    {
        clearSend();
        if (_reconnecting)
        {
            // The new line has broken as well: after a rest, and within the same time.
            _tryConnectTime.start();
            return;
        }
        Ctrl.log("连接断线，进入重连阶段");
        _reconnecting = true;
        _disConnectLastSendIndex = _sendMsgIndex;
        _reconnectLastTime = TarloSetting.socketReConnectKeepTime;
        beginReconnect();
    }

    /// <summary>Connects to the same host until it works or the time is over.</summary>
    public void beginReconnect()
    {
        _currentTryCount = 0;
        _tryCountMax = 0;
        toConnectOnce();
    }

    /// <summary>The server knows this end again, and which request it expects next.</summary>
    internal void onReconnectSuccess(int lastReceiveIndex)
    {
        if (!_reconnecting || !doReconnectNext((short)lastReceiveIndex, false))
            closeForIO(Close_ReconnectFailed, false);
    }

    /// <summary>Sends again what the server hasn't received; false if that is no longer there.</summary>
    private bool doReconnectNext(short lastReceiveIndex, bool needReMsg)
    {
        int missing = (short)(_sendMsgIndex - lastReceiveIndex);
        if (missing < 0 || missing >= TarloSetting.requestCacheLen)
        {
            Ctrl.warnLog("重连时，消息缓存已失效");
            return false;
        }
        if (needReMsg)
            sendAbs(SocketReconnectSuccessRequest.create(_receiveMsgIndex));
        for (short index = lastReceiveIndex; index != _sendMsgIndex; index++)
        {
            if (_sendCacheRequestQueue[index & TarloSetting.requestCacheMark] is not { } request)
            {
                Ctrl.warnLog("找不到缓存消息,或是超时被释放");
                return false;
            }
            doWriteRequestToStream(request, index);
        }
        _confirmedIndex = lastReceiveIndex;
        _reconnecting = false;
        _disConnectLastSendIndex = 0;
        toFlush();
        Ctrl.log("socket重连成功:");
        return true;
    }

    internal void onReconnectFailed() => reconnectFailed();

    private void reconnectFailed()
    {
        if (!_reconnecting)
            return;
        stopConnect();
        toCloseForConnect();
        realClose(false);
    }
}
