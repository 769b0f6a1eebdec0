namespace TarloEngine;

/// <summary>Keys and ids by which outside services know the game.</summary>
public class LocalSettingKeys
{
    /// <summary>Signs the requests to the game service.</summary>
    public long sign;
    /// <summary>Enciphers their headers.</summary>
    public long header;
    public string analytics = "";
}
