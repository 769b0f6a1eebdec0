using System.Diagnostics;
using System.Text;
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Logging and error reports of the whole program, its frame counter and its millisecond counter.</summary>
public static class Ctrl
{
    private const int _stackStrLength = 4096;
    private const int _sendLogMax = 4096;
    private const string _defaultTag = "normal";

    private static long _fixedTimer;
    private static int _currentFrame = -2;
    private static Action<string>? _printFunc;
    private static Action<int, string, string>? _sendLogFunc;
    private static bool _logPause;

    // Counted for each thread: what another thread logs meanwhile isn't an echo of this one's line.
    [ThreadStatic] private static int _selfLoggingCount;

    // ---- time and frames ----

    /// <summary>The machine's millisecond counter. Only differences mean anything.</summary>
    public static long getTimer() => Machine.current.clock.milliseconds;

    /// <summary>Local date and time in units of 100 nanoseconds, for measuring.</summary>
    public static long getNanoTime() => DateTime.Now.Ticks;

    /// <summary>Begins a frame: counts it and takes its time.</summary>
    public static void makeFixDirty()
    {
        _currentFrame++;
        _fixedTimer = getTimer();
    }

    /// <summary>The millisecond counter at the beginning of this frame.</summary>
    public static long getFixedTimer() => _fixedTimer;

    public static int getCurrentFrame() => _currentFrame;

    // ---- hooks ----

    /// <summary>Installs the log sink, which gets (level, tag, text) on the main thread.</summary>
    public static void setSendLogFunc(Action<int, string, string>? func) => _sendLogFunc = func;

    /// <summary>Installs a hook that gets every console line.</summary>
    public static void setPrintFunc(Action<string>? func) => _printFunc = func;

    /// <summary>While set, nothing is handed to the sink.</summary>
    public static void setLogPause(bool value) => _logPause = value;

    // ---- lines ----

    public static void print(string text) => toLog(text, SLogType.Normal);
    public static void print(params object?[] args) => logValues(args, SLogType.Normal);
    public static void log(string text) => toLog(text, SLogType.Normal);
    public static void log(params object?[] args) => logValues(args, SLogType.Normal);
    public static void warnLog(string text) => toLog(text, SLogType.Warning);
    public static void warnLog(params object?[] args) => logValues(args, SLogType.Warning);
    public static void errorLog(string text) => toLog(text, SLogType.Error);
    public static void errorLog(string tag, string text) => toLog(tag, text, SLogType.Error);
    public static void errorLog(params object?[] args) => logValues(args, SLogType.Error);
    public static void errorLog(Exception? exception) => errorLog("", exception);

    public static void errorLog(string text, Exception? exception)
    {
        if (TarloSetting.needLog)
            toLog(exceptionToString(text, exception), SLogType.Error);
    }

    /// <summary>A line for the console only.</summary>
    public static void localLog(string text) => toLog(text, SLogType.Local);
    public static void localLog(params object?[] args) => logValues(args, SLogType.Local);

    public static void debugLog(string text)
    {
        if (TarloSetting.needDebugLog)
            writeLine(_defaultTag, text, SLogType.Normal, "Ctrl.toLog_t_s");
    }

    public static void debugLog(params object?[] args)
    {
        if (TarloSetting.needLog && TarloSetting.needDebugLog)
            debugLog(StringUtils.objectsToString(args));
    }

    // ---- the same from worker threads: logged by the main thread in its next frame ----

    public static void printForIO(string text) => ThreadControl.addMainFunc(() => print(text));

    public static void printForIO(params object?[] args)
    {
        if (TarloSetting.needLog)
            ThreadControl.addMainFunc(() => print(args));
    }

    public static void warnLogForIO(string text) => ThreadControl.addMainFunc(() => warnLog(text));
    public static void warnLogForIO(params object?[] args) => ThreadControl.addMainFunc(() => warnLog(args));
    public static void errorLogForIO(string text) => ThreadControl.addMainFunc(() => errorLog(text));
    public static void errorLogForIO(params object?[] args) => ThreadControl.addMainFunc(() => errorLog(args));
    public static void errorLogForIO(Exception exception) => ThreadControl.addMainFunc(() => errorLog(exception));
    public static void errorLogForIO(string text, Exception exception) => ThreadControl.addMainFunc(() => errorLog(text, exception));
    public static void debugLogForIO(string text) => ThreadControl.addMainFunc(() => debugLog(text));
    public static void debugLogForIO(params object?[] args) => ThreadControl.addMainFunc(() => debugLog(args));
    public static void printExceptionForIO(Exception exception) => ThreadControl.addMainFunc(() => print(exceptionToString("", exception)));

    // ---- errors ----

    /// <summary>Reports misuse: logs it with the call stack and, while <see cref="TarloSetting.needError"/> is on, throws.</summary>
    public static void throwError(string text) => toThrowError(new StringBuilder(text), null);
    public static void throwError(string text, Exception? exception) => toThrowError(new StringBuilder(text), exception);
    public static void throwError(params object?[] args) => toThrowError(new StringBuilder(StringUtils.objectsToString(args)), null);

    /// <summary>Reports a state that can't be.</summary>
    public static void impossible() => throwError("不该出现的情况");
    public static void impossible(string detail) => throwError("不该出现的情况: " + detail);

    public static string exceptionToString(string prefix, Exception? exception)
    {
        var builder = new StringBuilder();
        writeExceptionToString(builder, prefix, exception);
        return builder.ToString();
    }

    public static void writeExceptionToString(StringBuilder builder, string prefix, Exception? exception)
    {
        exception ??= new InvalidOperationException("void");
        if (!string.IsNullOrEmpty(prefix))
            builder.Append(prefix).Append(' ');
        builder.Append(exception.Message).Append('\n').Append(stackTraceToString(exception)).Append('\n');
    }

    public static string stackTraceToString(Exception exception) => cutText(exception.StackTrace ?? "", _stackStrLength);

    /// <summary>The call stack of this moment, without file names.</summary>
    public static string getStackTrace() => cutText(new StackTrace(1, false).ToString(), _stackStrLength);

    public static void printNowStackTrace() => print(getStackTrace());

    /// <summary>Takes in what the machine logs itself, unless it is the echo of a line written here. It stands on the console already.</summary>
    public static void onSystemLog(string text, string stackTrace, int engineLogType)
    {
        if (_selfLoggingCount < 1 && TarloSetting.needLog)
            sendLog(text, text + "\n" + stackTrace, SLogType.getSLogType(engineLogType));
    }

    /// <summary>Logs a builder's text whether or not logging is on; for logic that has its own switch.</summary>
    public static void toLog(StringBuilder builder, int level) => writeLine(_defaultTag, builder.ToString(), level, "Ctrl.toLog_sb_t");

    private static void toLog(string text, int level)
    {
        if (TarloSetting.needLog)
            writeLine(_defaultTag, text, level, "Ctrl.toLog_t_s");
    }

    private static void toLog(string tag, string text, int level)
    {
        if (TarloSetting.needLog)
            writeLine(tag, tag + "\n" + text, level, "Ctrl.toLog_t_s_t");
    }

    private static void logValues(object?[] args, int level)
    {
        if (TarloSetting.needLog)
            toLog(StringUtils.objectsToString(args), level);
    }

    private static void writeLine(string tag, string text, int level, string failureTag)
    {
        try
        {
            if (TarloSetting.logNeedConsole)
                writeConsole(text, level);
            sendLog(tag, text, level);
        }
        catch (Exception e)
        {
            // Straight to the console: a sink or hook that fails would otherwise report itself without end.
            writeToMachine(failureTag + "\n" + e.Message, SLogType.Error);
        }
    }

    private static void writeConsole(string text, int level)
    {
        if (TarloSetting.consoleNeedTimestamp)
            text = TimeUtils.getTimeStr(DateControl.getTimeMillis()) + " " + text;
        writeToMachine(text, level);
        _printFunc?.Invoke(text);
    }

    private static void writeToMachine(string text, int level)
    {
        _selfLoggingCount++;
        try
        {
            if (SLogType.isErrorLog(level))
                Machine.current.console.error(text);
            else
                Machine.current.console.line(text);
        }
        finally
        {
            _selfLoggingCount--;
        }
    }

    private static void sendLog(string tag, string text, int level)
    {
        if (level == SLogType.Local || !TarloSetting.needLogSendServer || _logPause || _sendLogFunc == null)
            return;
        string sent = cutText(text, _sendLogMax);
        ThreadControl.addMainFunc(() => callSink(tag, sent, level));
    }

    private static void callSink(string tag, string text, int level)
    {
        try
        {
            _sendLogFunc?.Invoke(level, tag, text);
        }
        catch (Exception e)
        {
            writeToMachine("Ctrl.sendLog\n" + e.Message, SLogType.Error);
        }
    }

    private static void toThrowError(StringBuilder builder, Exception? exception)
    {
        if (builder.Length > 0)
            builder.Append('\n');
        string tag;
        string stack;
        if (exception != null)
        {
            tag = exception.Message;
            stack = stackTraceToString(exception);
            builder.Append(tag).Append('\n');
        }
        else
        {
            tag = builder.ToString();
            stack = cutText(new StackTrace(2, false).ToString(), _stackStrLength);
        }
        string message = builder.ToString();
        builder.Append(stack).Append('\n');
        toLog(tag, builder.ToString(), SLogType.Error);
        if (TarloSetting.needError)
            throw new InvalidOperationException(message);
    }

    private static string cutText(string text, int max) => text.Length > max ? text[..max] + "..." : text;
}
