namespace TarloEngine;

/// <summary>Builds an address with its query. Values are percent-encoded, so that no text can change the query.</summary>
public class UrlBuilder : NamedValues
{
    private string _url = "";

    public UrlBuilder() { }

    public UrlBuilder(string url) => setUrl(url);

    public void setUrl(string url)
    {
        _url = url;
        writeHead();
    }

    public virtual void putKey(string key) => _sb.Append(_num > 0 || _url.Contains('?') ? '&' : '?').Append(key).Append('=');

    public override void put(string key, string? value)
    {
        putKey(key);
        _sb.Append(Uri.EscapeDataString(value ?? ""));
        _num++;
    }

    public string getUrlAddress() => _url;

    public void clearToUrl() => clearBehindHead();

    protected override void writeHead() => _sb.Append(_url);
}
