using System.Text;

namespace TarloEngine;

/// <summary>A request with a text as its body and a text as its answer.</summary>
public class SimpleHttpRequest : BaseHttpRequest
{
    private const int _defaultTimeOut = 30000;
    private const int _randomMax = 1000000;

    private Action<string>? _completeFunc;
    private Action<string?>? _errorFunc;
    private string? _postData;
    private string _resultData = "";

    public static SimpleHttpRequest create() => new();

    public static void httpRequest(string url, Action<string>? completeFunc) => httpRequest(url, HttpMethodType.Get, null, completeFunc, null);

    public static void httpRequest(string url, int method, string? postData, Action<string>? completeFunc, Action<string?>? errorFunc) =>
        httpRequest(url, method, postData, _defaultTimeOut, completeFunc, errorFunc);

    public static void httpRequest(string url, int method, string? postData, int timeOut, Action<string>? completeFunc, Action<string?>? errorFunc)
    {
        SimpleHttpRequest request = create();
        // The random number keeps caches on the way from answering.
        request._url = url + (url.Contains('?') ? "&_=" : "?_=") + MathUtils.randomInt() % _randomMax;
        request._method = method;
        request.timeOut = timeOut;
        request._postData = postData;
        request._completeFunc = completeFunc;
        request._errorFunc = errorFunc;
        request.send();
    }

    protected override void write()
    {
        if (_postData == null)
            return;
        _postStream = new BytesWriteStream();
        _postStream.writeUTFBytes(_postData);
    }

    protected override void read() => _resultData = Encoding.UTF8.GetString(_resultStream!.getBuf(), 0, _resultStream.length());

    protected override void onComplete() => _completeFunc?.Invoke(_resultData);

    protected override void onError(string? error) => _errorFunc?.Invoke(error);
}
