namespace TarloEngine;

/// <summary>The part of the remote configuration that decides on the real-name check.</summary>
[JsonRecord]
public partial class RemoteConfigData : BaseSerialData
{
    /// <summary>1 if names are checked.</summary>
    public int doVerify;
    /// <summary>The channels on which they are.</summary>
    public string channelArr = "";
    public int verify_step;
}
