/*
 * Swaps a shown object for another through AssetPoolControl, holding the old one while the new one
 * loads. A load takes a hold first; its callback then gives the old object back and fetches the
 * new one. _index tells a current callback from an outdated one, and _loadVersion ties the holds
 * to one version of LoadControl.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>Shows one pooled object at a time: the old one stays until the new one is there.</summary>
public class AssetPoolLoadTool(int type, Action<SceneObject>? completeCall = null, Action<SceneObject>? releaseCall = null)
{
    private int _loadVersion;
    private int _index;
    private int _resourceID = -1;
    private bool _isLoading;
    private int _cacheResourceID = -1;
    private SceneObject? _cacheObject;

    public int getResourceID() => _resourceID;
    public bool isLoading() => _isLoading;

    public void loadOne(int id)
    {
        if (_isLoading && id == _resourceID)
            return;
        if (id == -1)
        {
            clear();
            return;
        }
        // Gives up a load still running, but leaves the cached object on show.
        stop();
        _loadVersion = LoadControl.getVersion();
        int index = ++_index;
        _isLoading = true;
        _resourceID = id;
        // The callback may run before this call returns, so the state above must be set first.
        AssetPoolControl.loadOne(type, id, () =>
        {
            if (index != _index || LoadControl.getVersion() != _loadVersion)
                return;
            _isLoading = false;
            // When the same id is loaded again, the new hold is already counted, so giving back
            // the old one doesn't unload the resource.
            releaseCache();
            (_cacheResourceID, _cacheObject) = (id, AssetPoolControl.getAsset(type, id));
            if (_cacheObject == null)
                Ctrl.errorLog("获取Asset为空,可能是业务层调用了Destroy", type, id);
            else
                completeCall?.Invoke(_cacheObject);
        });
    }

    /// <summary>Gives everything back.</summary>
    public void clear()
    {
        stop();
        if (LoadControl.getVersion() == _loadVersion)
            releaseCache();
        (_cacheResourceID, _cacheObject) = (-1, null);
    }

    private void stop()
    {
        // No object was fetched yet, so only the hold goes back.
        if (_isLoading && LoadControl.getVersion() == _loadVersion)
            AssetPoolControl.unloadOne(type, _resourceID, null);
        _isLoading = false;
        // Makes the callback of the stopped load return early.
        _index++;
        _resourceID = -1;
    }

    private void releaseCache()
    {
        if (_cacheResourceID == -1)
            return;
        if (_cacheObject is { destroyed: false })
            releaseCall?.Invoke(_cacheObject);
        AssetPoolControl.unloadOne(type, _cacheResourceID, _cacheObject);
    }
}
