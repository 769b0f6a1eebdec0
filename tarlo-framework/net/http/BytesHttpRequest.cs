namespace TarloEngine;

/// <summary>Posts a record in the binary encoding and reads back a result code and, if more follows, an answer.</summary>
public abstract class BytesHttpRequest : BaseHttpRequest
{
    private bool _needFullWrite;

    /// <summary>The answer's code; −1 until one has been read.</summary>
    protected int _result = -1;

    protected BytesHttpRequest() => _method = HttpMethodType.Post;

    /// <summary>Whether request and answer are in the full form.</summary>
    public void setNeedFullWrite(bool value) => _needFullWrite = value;

    protected override void write()
    {
        _postStream = new BytesWriteStream();
        _postStream.setWriteLenLimit(TarloSetting.msgBufSize);
        _postStream.writeRawUnsignedShort(getDataID());
        if (_needFullWrite)
            writeBytesFull(_postStream);
        else
            writeBytesSimple(_postStream);
    }

    protected override void read()
    {
        if (_resultStream == null || _resultStream.bytesAvailable() == 0)
            return;
        _result = _resultStream.readUnsignedByte();
        if (_resultStream.bytesAvailable() > 0)
            toRead();
    }

    /// <summary>Reads what follows the result code.</summary>
    protected virtual void toRead() { }

    protected void readResult(BaseData data, BytesReadStream stream)
    {
        if (_needFullWrite)
            data.readBytesFull(stream);
        else
            data.readBytesSimple(stream);
    }

    /// <summary>Completes like a success; the result code tells.</summary>
    protected override void onError(string? error) => onComplete();

    public virtual void doSendSync() => Ctrl.throwError("不支持同步");
}
