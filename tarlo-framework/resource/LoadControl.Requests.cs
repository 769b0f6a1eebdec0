/*
 * Takes a reference for each registered id asked for and answers when the resource has arrived.
 * What isn't loaded yet gets one LoadOneObj per id in _loadingObjDic, however many callers ask; it
 * goes to an open bundle through startAsset or waits with a file through toAddPack. checkAnalysis
 * stores finished assets, and completeOneObj then ends the request and passes its callbacks on.
 * Callbacks of single loads are kept by id, while that of a list sits in a LoadInfoObj, which
 * counts the requests it waits for.
 */
using Tarlo.Host;

namespace TarloEngine;

// Asking for resources, and answering.
public static partial class LoadControl
{
    private static readonly ObjectPool<LoadOneObj> _objPool = new(() => new LoadOneObj());
    private static readonly ObjectPool<LoadInfoObj> _infoPool = new(() => new LoadInfoObj());
    private static readonly IntObjectMap<LoadOneObj> _loadingObjDic = new();
    private static readonly IntObjectMap<SList<Action>> _loadCompleteCallDic = new();
    /// <summary>
    /// Requests whose asset is being taken out of an open bundle; they stay in _loadingObjDic too
    /// until they end.
    /// </summary>
    private static readonly IntObjectMap<LoadOneObj> _analysisDic = new();
    private static int _infoIndex;

    /// <summary>
    /// Adds a reference; the callback runs once when the resource is there, at once if it already is. After a failed load it
    /// runs too, and <see cref="getResource(int)"/> gives null.
    /// </summary>
    /// <param name="priority">One of <see cref="LoadPriorityType"/>; −1 is the default.</param>
    public static void loadOne(int id, Action? callback, int priority = -1)
    {
        if (!isReady(callback))
            return;
        if (id > 0 && _resourcePackDefineDic.contains(id))
            Ctrl.errorLog("不该有包资源", id, getResourceNameByID(id));
        if (id > 0)
        {
            if (getNode(id) is not { } node)
            {
                later(callback);
                return;
            }
            // Comes before the test, since a resource that is already there must be counted as
            // well.
            addNodeRef(node);
            if (!node.hasResource())
            {
                // Kept by id, so a second load while the first is under way only adds to this list
                // and starts no new request.
                if (callback != null)
                    addCallback(id, callback);
                addOne(id, null, priority);
                return;
            }
        }
        finish(callback);
    }

    public static void loadOne(string? name, Action? callback, int priority = -1)
    {
        if (string.IsNullOrEmpty(name))
            callback?.Invoke();
        else if (isReady(callback))
            loadOne(getResourceIDByNameAbs(name), callback, priority);
    }

    /// <summary>Several resources with one callback when all are there.</summary>
    public static void loadList(IntList ids, Action? callback, int priority = -1, bool needCheckPack = true) =>
        loadAll(ids.toArray(), callback, priority, needCheckPack);

    /// <summary>
    /// The ids are taken from last to first, so within one priority the file of the last id is
    /// queued first. The caller's array keeps its order.
    /// </summary>
    public static void loadList(int[] ids, Action? callback, int priority = -1) => loadAll([.. ids.Reverse()], callback, priority, !TarloSetting.bundleAnalysisAll);

    public static void loadSet(IntSet ids, Action? callback, int priority = -1)
    {
        var list = new IntList();
        foreach (int id in ids)
            list.add(id);
        loadAll(list.toArray(), callback, priority, true);
    }

    private static void loadAll(int[] ids, Action? callback, int priority, bool needCheckPack)
    {
        if (!isReady(callback))
            return;
        // Made only for the first id that isn't there. With ids 0, 7 and 9, where 7 is loaded, max
        // becomes 1 and the callback waits for 9 alone; if 9 were loaded too, info would stay null
        // and finish would answer.
        LoadInfoObj? info = null;
        foreach (int id in ids)
        {
            if (id < 1)
                continue;
            if (needCheckPack && _resourcePackDefineDic.contains(id))
                Ctrl.errorLog("不该有包资源", id, getResourceNameByID(id));
            // An unregistered id is skipped and doesn't hold up the callback.
            if (getNode(id) is not { } node)
                continue;
            // An id listed twice takes two references. If it is missing, max rises by 2 and its
            // request holds info twice, so num still reaches max.
            addNodeRef(node);
            if (!node.hasResource())
                addOne(id, info ??= createLoadInfo(callback), priority);
        }
        if (info == null)
            finish(callback);
    }

    private static bool isReady(Action? callback)
    {
        // Before the graph is registered no reference is taken, yet the callback still runs later,
        // so that nobody waits in vain.
        if (_ready)
            return true;
        Ctrl.warnLog(_notReady);
        later(callback);
        return false;
    }

    private static void finish(Action? callback)
    {
        // Without loaderCallbackAsync the callback runs inside the caller's own load call, so
        // callers must have set their state before it.
        if (TarloSetting.loaderCallbackAsync)
            later(callback);
        else
            callback?.Invoke();
    }

    private static void later(Action? callback)
    {
        if (callback != null)
            TimeDriver.instance.callLater(callback);
    }

    private static void addCallback(int id, Action callback)
    {
        if (_loadCompleteCallDic.get(id) is not { } callbacks)
            _loadCompleteCallDic.put(id, callbacks = new SList<Action>());
        callbacks.add(callback);
    }

    private static LoadInfoObj createLoadInfo(Action? callback)
    {
        LoadInfoObj info = _infoPool.getOne();
        (info.max, info.num, info.index, info.complete) = (0, 0, ++_infoIndex, callback);
        return info;
    }

    private static void addOne(int id, LoadInfoObj? info, int priority)
    {
        LoadOneObj? request = _loadingObjDic.get(id);
        bool isNew = request == null;
        if (request == null)
        {
            request = _objPool.getOne();
            request.id = id;
            _loadingObjDic.put(id, request);
        }
        if (info != null)
        {
            // No request ends inside addOne, so num can't reach max while loadAll is still adding
            // ids.
            info.max++;
            request.infos.add(info);
        }
        // The request is already on its way, so this call's priority has no effect on it.
        if (!isNew)
            return;
        // Without bundles, or for an asset that lies in none, the file is the resource itself.
        // Otherwise an open bundle can give the asset without another read, and a closed one has
        // to be read first.
        int pack = TarloSetting.localLoadWithOutBundle ? id : getResourceLoadID(id);
        if (pack != id && getResource(pack) is Bundle open)
            startAsset(request, open);
        else
            toAddPack(pack, priority).objs.add(request);
    }

    /// <summary>Takes a resource out of its open bundle.</summary>
    private static void startAsset(LoadOneObj request, Bundle bundle)
    {
        request.assetRequest = bundle.loadAsync(getResourceInfoByID(request.id)!.getUName());
        _analysisDic.put(request.id, request);
    }

    private static void checkAnalysis()
    {
        if (_analysisDic.isEmpty())
            return;
        foreach (LoadOneObj request in _analysisDic)
        {
            if (!request.assetRequest!.done)
                continue;
            // A scene's bundle stands for it.
            object? asset = getResourceInfoByID(request.id)!.type == ResourceType.Scene ? getResource(getResourceLoadID(request.id)) : request.assetRequest.result;
            if (asset == null)
                Ctrl.errorLog("资源读取失败:" + getResourceNameByID(request.id));
            // Stored before the request ends, so that the callbacks find it; they run after a null
            // as well.
            setAsset(request.id, asset);
            completeOneObj(request, true);
            _objPool.back(request);
        }
    }

    private static void setAsset(int id, object? value)
    {
        // The node may have been deleted meanwhile; then the value isn't kept.
        if (_resourceDic.get(id) is not { } node)
            return;
        node.asset = value;
        if (value is Asset asset)
            Machine.current.bundles.markUsed(asset);
    }

    /// <summary>Ends a request. Its callbacks run with the next call-later queue, when all states are set.</summary>
    private static void completeOneObj(LoadOneObj request, bool withCallbacks)
    {
        // A request can come here twice: when its node became free, and again when completeOnePack
        // goes through the file's list.
        if (request.removed)
            return;
        request.removed = true;
        _loadingObjDic.remove(request.id);
        _analysisDic.remove(request.id);
        // The list is removed even when the callbacks aren't to run, so nothing of it is left for
        // a later load of the same id.
        if (_loadCompleteCallDic.remove(request.id) is { } callbacks && withCallbacks)
            callbacks.forEach(later);
        foreach (LoadInfoObj info in request.infos)
        {
            // A withdrawn request counts too. With max 2, one withdrawn and then one loaded bring
            // num to 2, and the list's callback runs.
            if (++info.num < info.max)
                continue;
            if (withCallbacks)
                later(info.complete);
            _infoPool.back(info);
        }
        request.infos.clear();
    }
}
