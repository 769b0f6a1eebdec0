namespace TarloEngine;

/// <summary>The signed identity that each request to the game's service carries in "x-hero-ci".</summary>
public class CloudHeader
{
    public const string NAME = "x-hero-ci";

    public string uid = "";
    public string aid = "";
    public string did = "";
    public string oid = "";
    /// <summary>Seconds since 1970.</summary>
    public string ts = "";
    public string rd = "";
    public string sig = "";
    public string model = "";
    public string ver = "";

    /// <summary>The signature that fits this header and the body sent with it.</summary>
    public string signatureOf(string body, long signKey) =>
        StringUtils.md5(uid + aid + did + oid + ts + rd + StringUtils.md5(body) + genKey(signKey));

    /// <summary>The text of a key: its digits twice, 16 characters of them.</summary>
    public static string genKey(long key)
    {
        string text = $"{key}{key}";
        return text.Length > 16 ? text[..16] : text;
    }
}
