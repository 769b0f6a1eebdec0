namespace TarloEngine;

/// <summary>A request to any address.</summary>
public class SimpleHttpRequest : TextHttpRequest
{
    private const int _randomMax = 1000000;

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
        request._body = postData;
        request._completeFunc = completeFunc;
        request._errorFunc = errorFunc;
        request.send();
    }
}
