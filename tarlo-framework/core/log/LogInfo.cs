using System.Text;

namespace TarloEngine;

/// <summary>Builds one line of named values: "head a=1&amp;b=true".</summary>
public class LogInfo
{
    private readonly StringBuilder _sb = StringBuilderPool.create();
    private string _head = "";
    private int _num;

    public LogInfo() { }
    public LogInfo(string head) => putHead(head);

    /// <summary>Begins a new line.</summary>
    public void putHead(string head)
    {
        _head = head;
        clearToHead();
    }

    public void put(string key, long value) => append(key).Append(value);
    public void put(string key, int value) => append(key).Append(value);
    public void put(string key, string value) => append(key).Append(value);
    public void put(string key, bool value) => append(key).Append(value ? "true" : "false");
    public void putTimestamp() => put("timestamp", DateControl.getTimeMillis());

    public string getString() => _sb.ToString();

    public void clear()
    {
        _sb.Clear();
        _num = 0;
    }

    /// <summary>Back to the head alone.</summary>
    public void clearToHead()
    {
        clear();
        _sb.Append(_head).Append(' ');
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
        clearToHead();
        return text;
    }

    /// <summary>The line; this object can't be used any more.</summary>
    public string releaseString() => StringBuilderPool.releaseStr(_sb);

    private StringBuilder append(string key)
    {
        if (_num++ > 0)
            _sb.Append('&');
        return _sb.Append(key).Append('=');
    }
}
