namespace TarloEngine;

/// <summary>A message to the server. A class marked [Data(id)] declares its fields; the rest, "create" included, is generated.</summary>
public abstract class BaseRequest : BaseData
{
    private bool _maked;
    private bool _writed;
    private bool _needMakeCopy = true;
    private bool _needRelease;
    private bool _needCacheOnDisConnect = true;
    private bool _needFullWrite;
    private bool _needMessageLong;
    private BytesWriteStream? _stream;

    /// <summary>The number that it is sent with.</summary>
    public int sendMsgIndex;
    /// <summary>Its frame has been written. Set by the thread that sends.</summary>
    public volatile bool sended;
    /// <summary>When it was handed over for sending.</summary>
    public long sendTime;
    /// <summary>It has gone back to its pool.</summary>
    public bool released;

    // ---- how it is sent ----

    /// <summary>Nobody changes what it refers to before it is written.</summary>
    public void setDontCopy() => _needMakeCopy = false;
    public void setNeedMakeCopy(bool value) => _needMakeCopy = value;

    /// <summary>Not worth sending once the connection has been away.</summary>
    public void setDontCache() => _needCacheOnDisConnect = false;
    public bool needCacheOnDisConnect() => _needCacheOnDisConnect;

    /// <summary>It goes back to its pool when the server has it.</summary>
    public void setNeedRelease() => _needRelease = true;
    public bool needRelease() => _needRelease;

    public void setNeedFullWrite(bool value) => _needFullWrite = value;
    public void setLongMessage() => _needMessageLong = true;
    public int getMessageLimit() => TarloSetting.getMsgBufSize(_needMessageLong);

    // ---- writing ----

    /// <summary>Fixes what is sent, once.</summary>
    public void make()
    {
        if (_maked)
            return;
        _maked = true;
        if (_needMakeCopy)
            copyData();
    }

    public void preSend() => make();

    /// <summary>Copies what the message refers to, as others may change it before it is written.</summary>
    protected virtual void copyData() { }

    protected virtual void doWriteToStream(BytesWriteStream stream) => doWriteBytesSimple(stream);

    protected virtual void doWriteBytesSimple(BytesWriteStream stream)
    {
        if (_needFullWrite)
            writeBytesFull(stream);
        else
            writeBytesSimple(stream);
    }

    /// <summary>Writes the message ahead of its sending, once.</summary>
    public void write()
    {
        if (_writed)
            return;
        _maked = _writed = true;
        _stream = BytesWriteStreamPool.create();
        _stream.setWriteLenLimit(getMessageLimit());
        doWriteToStream(_stream);
    }

    public BytesWriteStream? getWriteStream() => _stream;

    public byte[] writeToBytes()
    {
        write();
        return _stream!.getByteArray();
    }

    public void writeToStream(BytesWriteStream stream)
    {
        if (_writed)
            stream.writeBytesStream(_stream!, 0, _stream!.length());
        else
            doWriteToStream(stream);
    }

    // ---- its end ----

    /// <summary>Gives it up for its next use.</summary>
    public void doRelease()
    {
        if (!TarloSetting.messageUsePool)
            return;
        if (released)
            Ctrl.errorLog("析构了两次", getDataClassName());
        else if (!sended)
            Ctrl.warnLog("出现一次Request释放时还没发送的情况", getDataID());
        else
        {
            released = true;
            BytesControl.releaseRequest(this);
        }
    }

    public virtual void dispose()
    {
        _maked = _writed = sended = false;
        sendMsgIndex = -1;
        if (_stream != null)
            BytesWriteStreamPool.release(_stream);
        _stream = null;
    }
}
