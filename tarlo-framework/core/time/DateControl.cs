using System.Text.Json;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// The game clock: the machine's time plus an offset, taken anew every half second, with the next midnight of the game's time zone.
/// Beside it stands the time of the time service. Main thread only.
/// </summary>
public static class DateControl
{
    private const int _requestTimeLimit = 10000;

    private static long _offTime;
    private static long _timeMillis;
    private static long _timeSeconds;
    private static long _nextDailyTime;
    private static long _serverTimeMillis;
    private static long _serverTimeSeconds;
    private static long _serverNextDailyTime;
    private static bool _isSyncing;

    /// <summary>Gets the text at an address: address, time limit in milliseconds, text, error. Ends in exactly one of the two calls.</summary>
    public static Action<string, int, Action<string>, Action<string?>> requestFunc = requestOverHttp;

    private static void requestOverHttp(string url, int timeLimit, Action<string> onText, Action<string?> onError) =>
        SimpleHttpRequest.httpRequest(url, HttpMethodType.Get, null, timeLimit, onText, onError);

    public static void init()
    {
        initTimeZone();
        _isSyncing = false;
        _serverTimeMillis = _serverTimeSeconds = _serverNextDailyTime = 0;
        _nextDailyTime = 0;
        makeFixDirty();
    }

    /// <summary>The next program asks in the usual way again.</summary>
    public static void dispose() => requestFunc = requestOverHttp;

    // ---- the game's time ----

    /// <summary>The machine's time in Unix milliseconds.</summary>
    public static long getNativeTimeMillis() => TimeUtils.getTimeMillisByDateTime(Machine.current.clock.utcNow);

    /// <summary>The game's time at this very moment.</summary>
    public static long getCurrentTimeMillis() => getNativeTimeMillis() + _offTime;

    public static long getOffTime() => _offTime;

    public static void setOffTime(long ms)
    {
        _offTime = ms;
        makeFixDirty();
    }

    /// <summary>Sets the game's clock to a time.</summary>
    public static void setCurrentTime(long ms) => setOffTime(ms - getNativeTimeMillis());

    /// <summary>Takes the time anew.</summary>
    public static void makeFixDirty()
    {
        long before = _timeMillis;
        _timeMillis = getCurrentTimeMillis();
        _timeSeconds = _timeMillis / 1000;
        // A clock that was put back gets its earlier midnight back.
        if (_timeMillis >= _nextDailyTime || _timeMillis < before)
            _nextDailyTime = TimeUtils.getNextDailyTime(_timeMillis);
    }

    /// <summary>The game's time in Unix milliseconds, the same all through a frame.</summary>
    public static long getTimeMillis() => _timeMillis;
    public static long getTimeSeconds() => _timeSeconds;
    /// <summary>The next midnight of the game's time zone.</summary>
    public static long getNextDailyTime() => _nextDailyTime;

    /// <summary>The machine's local date and time.</summary>
    public static DateData getNow()
    {
        var date = new DateData();
        date.initByDateTime(Machine.current.clock.utcNow.ToLocalTime());
        return date;
    }

    // ---- the time service; until it has answered, the game's own clock speaks for it ----

    public static long getServerTimeMillis() => _serverTimeSeconds == 0 ? _timeMillis : _serverTimeMillis;
    public static long getServerTimeSeconds() => _serverTimeSeconds == 0 ? _timeSeconds : _serverTimeSeconds;
    public static long getServerNextDailyTime() => _serverTimeSeconds == 0 ? _nextDailyTime : _serverNextDailyTime;

    /// <summary>The last answer is recent and near the machine's time.</summary>
    public static bool isServerTimeValid() =>
        Math.Abs(_serverTimeMillis - getNativeTimeMillis()) < TarloSetting.serverDateFixDelay * 2 + 2;

    /// <summary>Asks the time service, unless a request is under way or there is none to ask.</summary>
    public static void makeServerFixDirty()
    {
        if (_isSyncing || TarloGlobal.timeUrlPath.Length == 0)
            return;
        _isSyncing = true;
        syncServerTime(null, null);
    }

    /// <summary>Asks the time service now.</summary>
    public static void syncServerTime(Action<long>? onComplete, Action<string?>? onError)
    {
        requestFunc(TarloGlobal.timeUrlPath, _requestTimeLimit, content => onReply(content, onComplete, onError), error => onRequestFailed(error, onComplete, onError));
    }

    private static void onReply(string content, Action<long>? onComplete, Action<string?>? onError)
    {
        _isSyncing = false;
        try
        {
            doMakeServerFixDirty(readTime(content));
        }
        catch (Exception e)
        {
            Ctrl.errorLog("服务器时间解析错误", "content:" + content + " err:" + e.Message + "\n" + e.StackTrace);
            goOn("服务器时间解析错误", onComplete, onError);
            return;
        }
        onComplete?.Invoke(_serverTimeMillis);
    }

    private static void onRequestFailed(string? error, Action<long>? onComplete, Action<string?>? onError)
    {
        _isSyncing = false;
        if (TarloSetup.exited)
            return;
        Ctrl.errorLog("时间服务器", "[DateControl] 请求时间错误 url:" + TarloGlobal.timeUrlPath + " msg:" + error);
        goOn(error, onComplete, onError);
    }

    /// <summary>When the game's own service fails, the machine's clock speaks for it from then on: nobody is kept from playing.</summary>
    private static void goOn(string? error, Action<long>? onComplete, Action<string?>? onError)
    {
        if (!TarloGlobal.isTimeOwn)
        {
            onError?.Invoke(error);
            return;
        }
        TarloGlobal.timeUrlPath = "";
        _serverTimeMillis = _serverTimeSeconds = _serverNextDailyTime = 0;
        onComplete?.Invoke(getServerTimeMillis());
    }

    /// <summary>Takes in a time of the service.</summary>
    public static void doMakeServerFixDirty(long ms)
    {
        long seconds = ms / 1000;
        bool isEarlier = seconds < _serverTimeSeconds;
        // Told once: from now on the earlier time counts.
        if (isEarlier)
            Ctrl.errorLog("服务器时间", "获取到了比记录时间更早的时间 new:" + seconds + " cur:" + _serverTimeSeconds);
        (_serverTimeMillis, _serverTimeSeconds) = (ms, seconds);
        if (isEarlier || ms >= _serverNextDailyTime)
            _serverNextDailyTime = TimeUtils.getNextDailyTime(ms);
    }

    // The reply is {"t": Unix milliseconds}.
    private static long readTime(string content)
    {
        using JsonDocument json = JsonDocument.Parse(content);
        long time = json.RootElement.GetProperty("t").GetInt64();
        return time > 0 ? time : throw new InvalidDataException("no time");
    }

    /// <summary>Whether a time service has answered so, and not some other web server.</summary>
    public static bool isTime(string content)
    {
        try
        {
            return readTime(content) > 0;
        }
        catch (Exception)
        {
            return false;
        }
    }

    private static void initTimeZone()
    {
        // Some machines don't know the zone: whole hours must do.
        TimeUtils.curTimeZone = Clock.zone(TarloSetting.timeZone, TimeSpan.FromHours(TimeUtils.zoneOffset / TimeUtils.hourTime));
        TimeUtils.zoneOffset = (int)TimeUtils.curTimeZone.BaseUtcOffset.TotalMilliseconds;
    }
}
