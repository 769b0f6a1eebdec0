namespace TarloEngine;

public partial class BaseSocket
{
    private readonly SBatchQueue<BaseRequest> _sendQueue;
    private readonly SBatchQueue<BaseResponse> _receiveQueue;
    private bool _isRunning;
    /// <summary>Responses that go back to their pool once they have run.</summary>
    private readonly SQueue<BaseResponse> _responseCacheQueue = new();
    private readonly BytesReadStream _readStream = new();
    /// <summary>Frames for the line.</summary>
    private BytesWriteStream _writeStream = new();
    /// <summary>The frames that the sending thread is at, while others are written.</summary>
    private BytesWriteStream _sendingStream = new();
    /// <summary>How many of its bytes the system is sending.</summary>
    private int _writeStreamSendPos;

    // Numbers wrap; their differences are right all the same.
    private short _sendMsgIndex;
    private short _receiveMsgIndex;
    /// <summary>The oldest request that is still kept.</summary>
    private short _sendCheckIndex;
    /// <summary>The server has received every request before this one.</summary>
    private short _confirmedIndex;
    /// <summary>What is sent again after a reconnect, each at its number.</summary>
    private readonly BaseRequest?[] _sendCacheRequestQueue = new BaseRequest?[TarloSetting.requestCacheLen];

    // ---- sending ----

    /// <summary>Sends a message of the game. It is dropped without a connection; while reconnecting it waits.</summary>
    public void send(BaseRequest request) => send(request, true);

    public void send(BaseRequest request, bool needLog)
    {
        int mid = request.getDataID();
        if (needLog && TarloSetting.needShowMessage)
            showMessage("发消息:", request);
        // Its fields are another message's by now. A number for it would never arrive.
        if (request.released)
            Ctrl.warnLog("消息已被释放", mid);
        else if ((_reconnecting ? request.needCacheOnDisConnect() : _state == Connected) && _server.checkRequestBind(mid))
            sendRequestForIO(request);
    }

    /// <summary>Sends a message of the framework, which has no number.</summary>
    public void sendAbs(BaseRequest request)
    {
        if (_content is not { isOpen: true })
            return;
        request.make();
        doWriteRequestToStream(request, 0);
    }

    private void sendRequestForIO(BaseRequest request)
    {
        if (BytesControl.isIgnoreMessage(request.getDataID()))
        {
            sendAbs(request);
            return;
        }
        request.make();
        short index = _sendMsgIndex++;
        int slot = index & TarloSetting.requestCacheMark;
        if (releaseCached(slot) && TarloSetting.messageUsePool && slot == (_sendCheckIndex & TarloSetting.requestCacheMark))
        {
            Ctrl.warnLog("出现一次发送index超过检查index", _sendCheckIndex);
            _sendCheckIndex++;
        }
        _sendCacheRequestQueue[slot] = request;
        if (!_reconnecting)
            doWriteRequestToStream(request, index);
        else if ((short)(index - _disConnectLastSendIndex) >= TarloSetting.requestCacheLen)
            reconnectFailed();
    }

    private bool releaseCached(int slot)
    {
        BaseRequest? request = _sendCacheRequestQueue[slot];
        _sendCacheRequestQueue[slot] = null;
        request?.doRelease();
        return request != null;
    }

    /// <summary>Gives up requests that are old and that the server is known to have.</summary>
    private void trimRequests()
    {
        while (_sendCheckIndex != _sendMsgIndex)
        {
            int slot = _sendCheckIndex & TarloSetting.requestCacheMark;
            if (_sendCacheRequestQueue[slot] is not { } request)
            {
                Ctrl.errorLog("不该找不到消息", _sendCheckIndex);
                return;
            }
            if (Ctrl.getFixedTimer() - request.sendTime <= TarloSetting.requestCacheTime)
                return;
            if (!request.sended)
            {
                Ctrl.warnLog("消息还未发送", request.getDataID());
                return;
            }
            if ((short)(_confirmedIndex - _sendCheckIndex) <= 0)
                return;
            releaseCached(slot);
            _sendCheckIndex++;
        }
    }

    // ---- frames out ----

    private void doWriteRequestToStream(BaseRequest request, short index)
    {
        request.sendTime = Ctrl.getFixedTimer();
        request.sended = false;
        request.sendMsgIndex = index;
        if (isAsync && !_useKCP)
        {
            writeQueued(request);
            return;
        }
        _sendQueue.add(request);
        (_kcpThread ?? _sendThread)?.notifyFunc();
    }

    private void writeQueued(BaseRequest request) => toWriteRequestToStream(_writeStream, request, (short)request.sendMsgIndex);

    /// <summary>A frame: its length, the message's id, its number unless it is the framework's own, and its body.</summary>
    private static void toWriteRequestToStream(BytesWriteStream stream, BaseRequest request, short index)
    {
        int mid = request.getDataID();
        int start = stream.getPosition();
        stream.writeRawUnsignedShort(mid);
        if (!BytesControl.isIgnoreMessage(mid))
            stream.writeRawShort(index);
        int limit = request.getMessageLimit();
        stream.setWriteLenLimit(limit);
        try
        {
            request.writeToStream(stream);
        }
        catch (Exception e)
        {
            // The frame goes out as far as it came: a missing number would end the connection.
            Ctrl.errorLogForIO(e);
        }
        stream.setWriteLenLimit(0);
        int length = stream.getPosition() - start;
        if (length >= limit)
            Ctrl.errorLogForIO("request长度超出上限", length);
        if (TarloSetting.needCustomLengthBasedFrameDecoder)
            stream.insertLenToPos(start);
        else
            insertPlainLength(stream, start, length);
        request.sended = true;
    }

    private static void insertPlainLength(BytesWriteStream stream, int start, int length)
    {
        const int width = sizeof(int);
        stream.setPosition(start);
        stream.insertVoidBytes(width, length);
        stream.writeRawInt(length);
        stream.setPosition(start + width + length);
    }

    /// <summary>Writes the queued requests and sends them: a turn of the sending thread.</summary>
    internal void runSendQueue(BaseSocketContent content)
    {
        lock (content.sendTurn)
        {
            BytesWriteStream stream;
            lock (line)
            {
                if (!content.checkIsCurrent())
                    return;
                _sendQueue.runOnce();
                stream = _writeStream;
                if (stream.length() == 0)
                    return;
                (_writeStream, _sendingStream) = (_sendingStream, stream);
            }
            content.toSendStream(stream);
            stream.clear();
        }
    }

    /// <summary>Takes out the frames that nobody has begun to send.</summary>
    private byte[] takeUnsent()
    {
        lock (line)
        {
            _sendQueue.runOnce();
            byte[] unsent = _writeStream.getBuf()[_writeStreamSendPos.._writeStream.length()];
            clearSend();
            return unsent;
        }
    }

    /// <summary>Without threads: sends what has been written, unless the system is still at the last part.</summary>
    public void toFlush()
    {
        if (!isAsync || _useKCP || _content is not { isOpen: true } content || content.isSending())
            return;
        _writeStream.removeFront(_writeStreamSendPos);
        _writeStreamSendPos = _writeStream.length();
        if (_writeStreamSendPos > 0)
            content.sendAsyncOnce(_writeStream.getBuf(), 0, _writeStreamSendPos);
    }

    // ---- frames in; on the thread that received them ----

    /// <summary>Takes one frame of the current connection.</summary>
    internal void onePiece(byte[] bytes, int pos, int len)
    {
        refreshPingTime();
        onSocketDataT(bytes, pos, len);
    }

    private void onSocketDataT(byte[] bytes, int pos, int len)
    {
        _readStream.setBuf(bytes, pos, len);
        int mid = _readStream.readRawUnsignedShort();
        if (!BytesControl.isIgnoreMessage(mid))
        {
            var index = (short)_readStream.readRawShort();
            if (index != _receiveMsgIndex)
            {
                onWrongIndex(_receiveMsgIndex, index, mid);
                return;
            }
            _receiveMsgIndex++;
        }
        if (_createResponseFunc(mid) is not { } response)
        {
            if (TarloSetting.needMessageExistCheck)
                ThreadControl.addMainFunc(() => Ctrl.throwError("未解析mid为" + mid + "的协议"));
            return;
        }
        response.socket = this;
        BaseResponse? read = response.readFromStream(_readStream);
        if (read != response)
            BytesControl.releaseResponse(response);
        if (read == null)
            return;
        read.socket = this;
        read.doIndex = _doIndex;
        if (TarloSetting.messageUsePool && read.needRelease())
            _responseCacheQueue.offer(read);
        _receiveQueue.add(read);
    }

    private void onWrongIndex(short expected, short index, int mid)
    {
        int doIndex = _doIndex;
        ThreadControl.addMainFunc(() =>
        {
            // The frames behind it are wrong as well, and the first of them has closed the connection.
            if (doIndex != _doIndex)
                return;
            Ctrl.warnLog("序号检测没对上, nowIndex:" + expected + " receiveIndex:" + index + " mid:" + mid);
            closeForIO(Close_Error);
        });
    }

    /// <summary>Gives responses that have run back to their pool.</summary>
    internal void socketTick()
    {
        lock (line)
            while (!_responseCacheQueue.isEmpty() && _responseCacheQueue.peek().executed)
                BytesControl.releaseResponse(_responseCacheQueue.poll());
    }

    // ---- responses, on the main thread ----

    private void runReceived()
    {
        // A response may close the connection, which asks for the ones behind it.
        if (_isRunning)
            return;
        _isRunning = true;
        _receiveQueue.runOnce();
        _isRunning = false;
    }

    private void runResponse(BaseResponse response)
    {
        int mid = response.getDataID();
        bool isFramework = BytesControl.isIgnoreMessage(mid);
        // What an earlier connection had to say about itself is over. The game's messages count: the server won't send them again.
        if (isFramework && response.doIndex != _doIndex)
        {
            response.executed = true;
            return;
        }
        if (!isFramework && TarloSetting.needShowMessage)
            showMessage("收消息:", response);
        _server.checkResponseUnbind(mid);
        response.run();
    }

    private static void showMessage(string title, BaseData message) =>
        Ctrl.debugLog(title, "mid:" + message.getDataID(), TarloSetting.needShowMessageDetail ? message.toDataString() : message.getDataClassName());

    // ---- clearing ----

    /// <summary>Drops what is written and queued; requests that are kept for a reconnect stay.</summary>
    public void clearSend()
    {
        lock (line)
        {
            _sendQueue.clear();
            _writeStream = new BytesWriteStream();
            _writeStreamSendPos = 0;
        }
    }

    /// <summary>Everything as before the first message.</summary>
    public void clear()
    {
        clearSend();
        _sendMsgIndex = _sendCheckIndex = _receiveMsgIndex = _confirmedIndex = _disConnectLastSendIndex = 0;
        _reconnecting = false;
        _reconnectLastTime = 0;
        _receiveID = _receiveToken = -1;
        clearPing();
    }
}
