namespace TarloEngine;

/// <summary>Builds one line of named values: "head a=1&amp;b=true".</summary>
public class LogInfo : NamedValues
{
    private string _head = "";

    public LogInfo() { }
    public LogInfo(string head) => putHead(head);

    /// <summary>Begins a new line.</summary>
    public void putHead(string head)
    {
        _head = head;
        clearToHead();
    }

    public override void put(string key, string? value)
    {
        if (_num++ > 0)
            _sb.Append('&');
        _sb.Append(key).Append('=').Append(value);
    }

    /// <summary>Back to the head alone.</summary>
    public void clearToHead() => clearBehindHead();

    protected override void writeHead() => _sb.Append(_head).Append(' ');
}
