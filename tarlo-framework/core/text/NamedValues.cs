using System.Globalization;
using System.Text;

namespace TarloEngine;

/// <summary>Builds a text of named values behind a head.</summary>
public abstract class NamedValues
{
    protected readonly StringBuilder _sb = StringBuilderPool.create();
    /// <summary>Values since the head.</summary>
    protected int _num;

    public abstract void put(string key, string? value);
    public void put(string key, int value) => put(key, (long)value);
    public void put(string key, long value) => put(key, value.ToString(CultureInfo.InvariantCulture));
    public void put(string key, bool value) => put(key, value ? "true" : "false");

    /// <summary>Adds the game's time in milliseconds.</summary>
    public void putTimestamp() => put("timestamp", DateControl.getTimeMillis());

    protected abstract void writeHead();

    public string getString() => _sb.ToString();

    public void clear()
    {
        _sb.Clear();
        _num = 0;
    }

    protected void clearBehindHead()
    {
        clear();
        writeHead();
    }

    public string getStringAndClear()
    {
        string text = getString();
        clear();
        return text;
    }

    public string getStringAndClearToHead()
    {
        string text = getString();
        clearBehindHead();
        return text;
    }

    /// <summary>The text so far. This object must not be used afterwards.</summary>
    public string releaseString() => StringBuilderPool.releaseStr(_sb);
}
