namespace TarloEngine;

/// <summary>A resource that is loaded, loading or was used a moment ago.</summary>
internal sealed class ResourceNodeData : PoolObject
{
    public int id = -1;
    /// <summary>Set when the resource is a bundle.</summary>
    public BundleInfoData? packInfo;
    /// <summary>The bundle that holds it; −1 for none.</summary>
    public int packID = -1;
    /// <summary>References that callers hold.</summary>
    public int refCount;
    /// <summary>Assets and bundles that need it.</summary>
    public int beDependCount;
    /// <summary>Seconds that it is still kept once nobody needs it.</summary>
    public int timeOut;
    /// <summary>An asset, an open bundle, an XML tree, or bytes.</summary>
    public object? asset;

    public override void clear()
    {
        id = packID = -1;
        packInfo = null;
        refCount = beDependCount = timeOut = 0;
        asset = null;
    }

    public bool hasResource() => asset != null;
    public bool isPack() => packInfo != null;
    public bool isFree() => refCount == 0 && beDependCount == 0;
    public bool isEnable() => id > 0;
    public void refreshTimeOut() => timeOut = TarloSetting.resourceKeepTime;

    /// <summary>The id if it is read as a file of its own, else −1.</summary>
    public int getSingleOrPackID() => packID == -1 || packID == id ? id : -1;
}
