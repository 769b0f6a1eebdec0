/*
 * Ties one resource's load to the holds on it and to its resting objects. The first hold starts
 * the load, and later ones join it or are answered at once. Objects given back rest here until
 * getAsset hands them out or the parent pool has them destroyed. The resource itself goes back
 * only when no hold and no resting object is left.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>The resting objects of one resource.</summary>
internal sealed class AssetQueue(int id, AssetPool parent)
{
    private const int _customTop = -2;
    private const int LoadState_Free = 0, LoadState_Loading = 1, LoadState_Complete = 2;

    private readonly Queue<(SceneObject obj, long time)> _queue = [];
    private readonly SList<Action> _callFuncs = new();
    private int _loadState;
    private int _refCount;

    /// <summary>When the oldest came; 0 when none rests.</summary>
    public long headTime => _queue.Count == 0 ? 0 : _queue.Peek().time;

    private bool isCustom => id <= _customTop;

    public void loadOne(Action overFunc)
    {
        _refCount++;
        if (isCustom || _loadState == LoadState_Complete)
        {
            // Runs inside the caller's own call, not later.
            overFunc();
            return;
        }
        _callFuncs.add(overFunc);
        if (_loadState == LoadState_Loading)
            return;
        _loadState = LoadState_Loading;
        LoadControl.loadOne(id, onLoaded);
    }

    private void onLoaded()
    {
        _loadState = LoadState_Complete;
        // Works on a copy, since a callback may call loadOne or unloadOne and so change the list.
        Action[] callbacks = _callFuncs.toArray();
        _callFuncs.clear();
        foreach (Action callback in callbacks)
            Guard.run(callback);
    }

    public SceneObject? getAsset(bool increase)
    {
        // False when loadOne has already counted the hold, true when this call takes it.
        if (increase)
            _refCount++;
        if (_queue.Count == 0)
            return isCustom ? AssetPoolControl.createCustom(id) : LoadControl.getAsset(id);
        parent.num--;
        return _queue.Dequeue().obj;
    }

    public void unloadOne(SceneObject? obj)
    {
        _refCount--;
        if (obj != null)
        {
            obj.setParent(AssetPoolControl.poolRoot);
            _queue.Enqueue((obj, Ctrl.getFixedTimer()));
            parent.num++;
        }
        // An object that was just queued keeps the resource loaded, even at _refCount 0;
        // releaseOne checks again once it is destroyed.
        releaseIfUnused();
        parent.releaseSurplus();
    }

    public void releaseOne()
    {
        // Needs a resting object, as Dequeue throws on an empty queue; the pool picks only queues
        // whose headTime isn't 0.
        _queue.Dequeue().obj.destroy();
        parent.num--;
        releaseIfUnused();
    }

    /// <summary>Gives the resource back; the next hold loads it again.</summary>
    private void releaseIfUnused()
    {
        // Custom ids stay in LoadState_Free, so LoadControl is never asked to unload them.
        if (_refCount > 0 || _queue.Count > 0 || _loadState == LoadState_Free)
            return;
        _loadState = LoadState_Free;
        // Nobody holds it any more: what waited for it has nothing to wait for.
        _callFuncs.clear();
        LoadControl.unloadOne(id);
    }
}
