using System.Globalization;
using System.Text;

namespace TarloEngine;

/// <summary>Builds an address with its query. Values are percent-encoded, so that no text can change the query.</summary>
public class UrlBuilder
{
    private readonly StringBuilder _sb = StringBuilderPool.create();
    private string _url = "";
    private int _num;

    public UrlBuilder() { }

    public UrlBuilder(string url) => setUrl(url);

    public void setUrl(string url)
    {
        _sb.Append(url);
        _url = url;
    }

    public virtual void putKey(string key) => _sb.Append(_num > 0 || _url.Contains('?') ? '&' : '?').Append(key).Append('=');

    public void put(string key, string? value)
    {
        putKey(key);
        _sb.Append(Uri.EscapeDataString(value ?? ""));
        _num++;
    }

    public void put(string key, int value) => put(key, (long)value);
    public void put(string key, long value) => put(key, value.ToString(CultureInfo.InvariantCulture));
    public void put(string key, bool value) => put(key, value ? "true" : "false");

    /// <summary>Adds the game's time in milliseconds.</summary>
    public void putTimestamp() => put("timestamp", DateControl.getTimeMillis());

    public string getUrlAddress() => _url;
    public string getString() => _sb.ToString();

    public void clear()
    {
        _sb.Clear();
        _num = 0;
    }

    public void clearToUrl()
    {
        clear();
        _sb.Append(_url);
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
        clearToUrl();
        return text;
    }

    /// <summary>The text so far. The builder must not be used afterwards.</summary>
    public string releaseString() => StringBuilderPool.releaseStr(_sb);
}
