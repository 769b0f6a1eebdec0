namespace TarloEngine;

/// <summary>Looks after the requests under way.</summary>
public static class NetControl
{
    private static SSet<BaseHttpRequest> _httpRequestDic = new();
    private static bool _disposed;

    public static void init()
    {
        _httpRequestDic = new SSet<BaseHttpRequest>();
        _disposed = false;
        TimeDriver.instance.setFrame(onFrame);
    }

    public static void addHttpRequest(BaseHttpRequest request) => _httpRequestDic.add(request);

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
    }
}
