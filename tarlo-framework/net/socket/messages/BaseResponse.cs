namespace TarloEngine;

/// <summary>A message from the server: read on the thread that received it, run on the main thread.</summary>
public abstract class BaseResponse : BaseData
{
    private bool _needFullRead;
    private bool _needMessageLong;
    private bool _needRelease;

    /// <summary>It has run. Set by the main thread.</summary>
    public volatile bool executed;
    /// <summary>It has never been in a pool.</summary>
    public bool isNewOne = true;
    /// <summary>Where it came from.</summary>
    public BaseSocket? socket;
    /// <summary>Which of the socket's connections brought it.</summary>
    internal int doIndex;

    public void setNeedFullRead(bool value) => _needFullRead = value;
    public void setLongMessage() => _needMessageLong = true;
    public bool isLongMessage() => _needMessageLong;

    /// <summary>It goes back to its pool when it has run.</summary>
    public void setNeedRelease() => _needRelease = true;
    public bool needRelease() => _needRelease;

    /// <summary>Reads the message, and answers what is to run: itself, another, or nothing.</summary>
    public virtual BaseResponse? readFromStream(BytesReadStream stream)
    {
        doReadFromStream(stream);
        return this;
    }

    protected void doReadFromStream(BytesReadStream stream)
    {
        if (_needFullRead)
            readBytesFull(stream);
        else
            readBytesSimple(stream);
    }

    public void run()
    {
        try
        {
            preExecute();
        }
        finally
        {
            // Also after a failure, or the messages behind it would never go back to their pools.
            executed = true;
        }
    }

    protected virtual void preExecute() => execute();

    protected virtual void execute() { }

    public virtual void dispose()
    {
        socket = null;
        isNewOne = executed = false;
    }
}
