using System.Text;

namespace TarloEngine;

/// <summary>A part of the game's logic with a clock and chance, whose log lines tell who wrote them.</summary>
public abstract class LogicEntity
{
    // ---- chance and time ----

    public virtual int randomInt(int n) => MathUtils.randomInt(n);
    public virtual bool randomProb(int prob, int max) => MathUtils.randomProb(prob, max);

    /// <summary>From start up to, not including, end; −1 for an empty range.</summary>
    public virtual int randomRange(int start, int end) => start < end ? start + randomInt(end - start) : -1;

    /// <summary>From start to end, both included.</summary>
    public virtual int randomRange2(int start, int end) => start == end ? start : start < end ? start + randomInt(end - start + 1) : -1;

    public virtual long getTimeMillis() => DateControl.getTimeMillis();
    public long getTimeSeconds() => getTimeMillis() / 1000;

    // ---- log ----

    /// <summary>Appends who this is.</summary>
    protected virtual void writeInfo(StringBuilder builder) { }

    public void log(params object?[] args) => Ctrl.log(getLine(args));
    public void warnLog(params object?[] args) => Ctrl.warnLog(getLine(args));
    public void errorLog(params object?[] args) => Ctrl.errorLog(getLine(args));
    public void errorLog(Exception exception) => Ctrl.errorLog(getLine(""), exception);
    public void throwError(params object?[] args) => Ctrl.throwError(getLine(args));
    public void throwError(string text, Exception exception) => Ctrl.throwError(getLine(text), exception);

    public void debugLog(params object?[] args)
    {
        if (TarloSetting.needDebugLog)
            Ctrl.debugLog(getLine(args));
    }

    private string getLine(params object?[] args)
    {
        StringBuilder builder = StringBuilderPool.create();
        StringUtils.writeObjectsToStringBuilder(builder, args);
        writeInfo(builder.Append(' '));
        return StringBuilderPool.releaseStr(builder);
    }
}
