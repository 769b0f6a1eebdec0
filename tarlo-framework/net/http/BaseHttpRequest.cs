using Tarlo.Host;

namespace TarloEngine;

/// <summary>One exchange over HTTP. The machine runs it; each frame looks whether it is done. It ends in exactly one of the two hooks.</summary>
public abstract class BaseHttpRequest : BaseData
{
    protected const int _defaultTimeOut = 30000;
    /// <summary>The most that an answer may hold: a save from the cloud is the largest.</summary>
    private const long _answerLimit = 16 << 20;

    protected Transfer? _www;
    protected string _url = "";
    protected int _method = HttpMethodType.Get;
    protected BytesWriteStream? _postStream;
    protected BytesReadStream? _resultStream;
    /// <summary>The request has ended.</summary>
    private bool _dided;

    /// <summary>Milliseconds left before the request is given up.</summary>
    public int timeOut = _defaultTimeOut;

    protected virtual void copyData() { }

    /// <summary>Writes the body of a POST.</summary>
    protected virtual void write() { }

    protected virtual Dictionary<string, string> getHeader() => [];

    /// <summary>Reads the answer.</summary>
    protected virtual void read() { }

    protected virtual void onError(string? error) { }

    protected virtual void onComplete() { }

    public void send()
    {
        write();
        byte[]? body = _method == HttpMethodType.Post ? _postStream!.getByteArray() : null;
        _www = Transfer.start(_url, body, getHeader(), _answerLimit);
        NetControl.addHttpRequest(this);
    }

    public bool isDone() => _www?.done ?? true;

    public void onTimeOut() => dispose("超时");

    /// <summary>Ends a request that is still under way.</summary>
    public void dispose(string? error)
    {
        if (_dided)
            return;
        _dided = true;
        try
        {
            onError(error);
        }
        finally
        {
            releaseTransfer();
        }
    }

    /// <summary>Ends a request whose transfer is done.</summary>
    public void preComplete()
    {
        if (_dided)
            return;
        _dided = true;
        try
        {
            if (string.IsNullOrEmpty(_www!.error))
            {
                _resultStream = new BytesReadStream(_www.bytes);
                read();
                onComplete();
            }
            else
                onError(_www.error);
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
        }
        finally
        {
            releaseTransfer();
        }
    }

    private void releaseTransfer()
    {
        _www?.Dispose();
        _www = null;
    }
}
