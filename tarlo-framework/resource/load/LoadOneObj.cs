using Tarlo.Host;

namespace TarloEngine;

/// <summary>A resource that was asked for and isn't there yet.</summary>
internal sealed class LoadOneObj : PoolObject
{
    public int id;
    /// <summary>List loads that wait for it.</summary>
    public readonly SList<LoadInfoObj> infos = new();
    /// <summary>Its asset on the way out of the bundle.</summary>
    public Pending<Asset>? assetRequest;
    public bool removed;

    public override void clear()
    {
        infos.clear();
        assetRequest = null;
        removed = false;
    }
}
