namespace TarloEngine;

/// <summary>Looks after the requests under way and the sockets.</summary>
public static class NetControl
{
    private static SSet<BaseHttpRequest> _httpRequestDic = new();
    private static SSet<BaseSocket> _socketDic = new();
    private static bool _disposed;

    public static void init()
    {
        _httpRequestDic = new SSet<BaseHttpRequest>();
        _socketDic = new SSet<BaseSocket>();
        _disposed = false;
        TimeDriver.instance.setFrame(onFrame);
    }

    public static void addHttpRequest(BaseHttpRequest request) => _httpRequestDic.add(request);

    /// <summary>Has a socket disposed at the program's end.</summary>
    public static void addSocket(BaseSocket socket) => _socketDic.add(socket);
    public static void removeSocket(BaseSocket socket) => _socketDic.remove(socket);

    public static void onFrame(int delay)
    {
        foreach (BaseHttpRequest request in _httpRequestDic)
        {
            bool done = request.isDone();
            if (!done && (request.timeOut -= delay) >= 1)
                continue;
            _httpRequestDic.remove(request);
            if (done)
                request.preComplete();
            else
                request.onTimeOut();
        }
    }

    /// <summary>Ends what is under way; each request reports an error without a text.</summary>
    public static void dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        foreach (BaseHttpRequest request in _httpRequestDic)
            request.dispose(null);
        _httpRequestDic.clear();
        foreach (BaseSocket socket in _socketDic)
            socket.dispose();
        _socketDic.clear();
    }
}
