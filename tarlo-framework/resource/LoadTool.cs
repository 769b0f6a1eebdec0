/*
 * Wraps LoadControl's load and unload so that the owner holds one reference at most. Each load,
 * and each clear of a held resource, raises _index, and a callback that comes with an older number
 * is ignored.
 */
namespace TarloEngine;

/// <summary>Holds one resource at a time: a newer load takes the place of the one before, ready or not.</summary>
public class LoadTool(Action? completeCall = null, int priority = -1)
{
    private int _loadVersion;
    private int _index;
    private int _resourceID = -1;
    private bool _isLoading;

    public int getResourceID() => _resourceID;
    public bool isLoading() => _isLoading;

    public void loadOne(int id)
    {
        if (_isLoading && id == _resourceID)
            return;
        clear();
        if (id == -1)
        {
            completeCall?.Invoke();
            return;
        }
        _loadVersion = LoadControl.getVersion();
        int index = ++_index;
        // Set before the call, as the callback may run inside it.
        _isLoading = true;
        _resourceID = id;
        LoadControl.loadOne(id, () =>
        {
            if (index != _index || LoadControl.getVersion() != _loadVersion)
                return;
            _isLoading = false;
            completeCall?.Invoke();
        }, priority);
    }

    /// <summary>Gives the resource back.</summary>
    public void clear()
    {
        _isLoading = false;
        if (_resourceID == -1)
            return;
        _index++;
        // A new version has voided the old references, so there is nothing to give back.
        if (LoadControl.getVersion() == _loadVersion)
            LoadControl.unloadOne(_resourceID);
        _resourceID = -1;
    }
}
