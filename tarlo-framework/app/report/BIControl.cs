namespace TarloEngine;

/// <summary>The one exit for analytics records and crash reports. What can't be sent is dropped.</summary>
public static class BIControl
{
    private static Action<BaseBIDynamicData, Action<string>?, Action<string?>?>? _handleDataFunc;
    private static bool _isReporting;

    /// <summary>Adds the game's values to every report that travels as an address.</summary>
    public static Action<UrlBuilder>? appedUrlParamAction;

    /// <summary>Adds the game's values to every record that travels as a dictionary.</summary>
    public static Action<Dictionary<string, string>>? appedDictParamAction;

    /// <summary>Makes a crash report of every error line.</summary>
    public static void init()
    {
        _handleDataFunc = null;
        appedUrlParamAction = null;
        appedDictParamAction = null;
        Ctrl.setSendLogFunc(onLog);
    }

    public static void dispose() { }

    /// <summary>Adds a handler of dictionary records.</summary>
    public static void addHandleDataFunc(Action<BaseBIDynamicData, Action<string>?, Action<string?>?> handler) => _handleDataFunc += handler;

    public static void send(BaseBIDynamicData data, Action<string>? completeFunc, Action<string?>? errorFunc)
    {
        if (data is BIDictDynamicData)
        {
            _handleDataFunc?.Invoke(data, completeFunc, errorFunc);
            return;
        }
        string? url = data.getUrl();
        if (string.IsNullOrEmpty(url))
            Ctrl.warnLog("[BIControl] biURL 不可用 : " + url);
        else
            ThreadControl.addMainFunc(() => SimpleHttpRequest.httpRequest(url, HttpMethodType.Get, null, completeFunc, errorFunc));
    }

    private static void onLog(int level, string tag, string text)
    {
        // An error while a report is made must not make the next one.
        if (level != SLogType.Error || _isReporting)
            return;
        _isReporting = true;
        try
        {
            ExpressionDynamicData.send(tag, text);
        }
        finally
        {
            _isReporting = false;
        }
    }
}
