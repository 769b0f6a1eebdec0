namespace TarloEngine;

/// <summary>A connection to one kind of server: the socket, the messages that it understands, and what follows from its state.</summary>
public class BaseServer
{
    private readonly BaseSocket _socket = new();
    private readonly DataMaker _maker = new();
    protected readonly MessageBindTool _messageBind = new();
    private bool _inited = true;

    public BaseServer()
    {
        _socket.setServer(this);
        _socket.setConnectCall(onConnect);
        _socket.setConnectFailedCall(onConnectFailed);
        _socket.setCloseCall(onClose);
        _socket.setCreateResponseFunc(createResponse);
        NetControl.addSocket(_socket);
        addRequestMaker(new TarloRequestMaker());
        addResponseMaker(new TarloResponseMaker());
    }

    public bool inited() => _inited;
    public BaseSocket getSocket() => _socket;

    public virtual void init()
    {
        TimeDriver.instance.setFrame(onFrame);
        initMessage();
        _socket.init();
    }

    /// <summary>Registers the messages of this server and which of them answer which.</summary>
    protected virtual void initMessage() { }

    public virtual void dispose()
    {
        _inited = false;
        _socket.closeAndClear();
    }

    public virtual void onFrame(int delay) => _socket.onFrame(delay);

    public void connect(string host, int port) => _socket.connect(host, port);
    public void close() => _socket.close();

    // ---- messages ----

    /// <summary>To be called before the responses are added: of an id that both have, the record is the response.</summary>
    public void addRequestMaker(DataMaker maker)
    {
        BytesControl.addDataMaker(maker);
        BytesControl.addRequestMaker(maker);
    }

    public void addResponseMaker(DataMaker maker)
    {
        BytesControl.addDataMaker(maker);
        _maker.addDic(maker);
    }

    public void addClientRequestBind(MessageBindTool tool) => _messageBind.addDic(tool);

    /// <summary>A response for a message of this server; null if it has none of that id.</summary>
    public BaseResponse? createResponse(int mid)
    {
        if (!_maker.contains(mid))
            return null;
        return TarloSetting.messageUsePool ? BytesControl.createResponse(mid) : (BaseResponse?)_maker.getDataByID(mid);
    }

    // ---- what a kind of server does about it ----

    protected virtual void onConnect() { }
    protected virtual void onConnectFailed() { }
    /// <summary>A connection has ended that was meant to last.</summary>
    protected virtual void onClose() { }

    public virtual bool isClientMessageIgnore(int mid) => false;

    /// <summary>Whether a request may go now.</summary>
    public virtual bool checkRequestBind(int mid) => true;

    /// <summary>A response is about to run.</summary>
    public virtual void checkResponseUnbind(int mid) { }
}
