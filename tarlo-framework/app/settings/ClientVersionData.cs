namespace TarloEngine;

/// <summary>What the content server says about the versions of application and resources.</summary>
[Data(BaseDataType.ClientVersion, order = new[] { nameof(type), nameof(leastAppVersion), nameof(currentAppVersion), nameof(leastResourceVersion), nameof(currentResourceVersion), nameof(version) })]
public partial class ClientVersionData : BaseData
{
    public int type;
    public int currentAppVersion;
    /// <summary>Older applications must be replaced.</summary>
    public int leastAppVersion;
    /// <summary>Older resources must be replaced.</summary>
    public int leastResourceVersion;
    public int currentResourceVersion;
    /// <summary>The version's name.</summary>
    public string version = "";
}
