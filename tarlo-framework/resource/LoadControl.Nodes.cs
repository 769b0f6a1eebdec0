/*
 * Keeps a node for each resource in use, with refCount for the references of callers and
 * beDependCount for the nodes that need it. The first reference to an asset counts up its bundle,
 * whose first dependence counts up the bundles below it; giving back the last one runs the same
 * way down. A node that ends up free has its load called off, and checkResources deletes it once
 * its time has run out. Deleting closes a bundle but only marks a plain asset as unused;
 * onLowMemory then frees those.
 */
using Tarlo.Host;

namespace TarloEngine;

// Who needs what, and what may go.
public static partial class LoadControl
{
    private static readonly ObjectPool<ResourceNodeData> _nodePool = new(() => new ResourceNodeData());
    private static readonly IntObjectMap<ResourceNodeData> _resourceDic = new();
    private static readonly SList<ResourceNodeData> _tempDeleteList = new();
    /// <summary>
    /// Counts down by the delay of each frame from resourceKeepCheckDelay * 1000, while a node's
    /// timeOut falls by resourceKeepCheckDelay itself.
    /// </summary>
    private static int _checkResourceTime;
    /// <summary>Released assets may still take up memory.</summary>
    private static bool _hasUnusedAssets = true;

    /// <summary>
    /// Makes the node at the first request for a registered id and takes its place in the graph
    /// from the maps then; a packID of -1 means that it lies in no bundle. An unregistered id is
    /// logged and gives null, which callers have to test.
    /// </summary>
    private static ResourceNodeData? getNode(int id)
    {
        if (_resourceDic.get(id) is { } known)
            return known;
        if (!_resourceInfoDic.contains(id))
        {
            Ctrl.errorLog("不存在的资源id", id);
            return null;
        }
        ResourceNodeData node = _nodePool.getOne();
        node.id = id;
        node.packInfo = _resourcePackDefineDic.get(id);
        node.packID = _resourceElementToPackDic.get(id) is var pack and > 0 ? pack : -1;
        // A node that never gets a reference is released by checkResources too, so its time has to
        // start here.
        node.refreshTimeOut();
        _resourceDic.put(id, node);
        return node;
    }

    // ---- counts ----

    private static void addNodeRef(ResourceNodeData node)
    {
        // Only the step from 0 to 1 reaches the bundles. If asset A lies in bundle B, which needs
        // bundle C, two loads of A give A a refCount of 2, but add just 1 to the beDependCount of
        // B and of C.
        if (++node.refCount == 1)
            forEachNeeded(node, addNodeDepend);
    }

    private static void subNodeRef(ResourceNodeData node)
    {
        if (node.refCount == 0)
        {
            Ctrl.errorLog("引用计数出错", node.id, getResourceNameByID(node.id));
            return;
        }
        if (--node.refCount > 0)
            return;
        // Goes downwards first: for A in B, which needs C, the check for free nodes comes to C,
        // then B, then A.
        forEachNeeded(node, subNodeDepend);
        checkNodeFree(node);
    }

    /// <summary>An asset needs its bundle, a bundle those that it depends on.</summary>
    private static void forEachNeeded(ResourceNodeData node, Action<ResourceNodeData> action)
    {
        // Without bundles no node depends on another, so this leaves the dependence counts alone.
        if (TarloSetting.localLoadWithOutBundle)
            return;
        // Visits direct needs only; the depth comes from addNodeDepend and subNodeDepend, which
        // call this again for bundles.
        if (node.packInfo != null)
            foreach (int id in node.packInfo.depends)
            {
                if (getNode(id) is { } needed)
                    action(needed);
            }
        else if (node.packID != -1 && getNode(node.packID) is { } pack)
            action(pack);
    }

    private static void addNodeDepend(ResourceNodeData node)
    {
        if (++node.beDependCount == 1 && node.isPack())
            forEachNeeded(node, addNodeDepend);
    }

    private static void subNodeDepend(ResourceNodeData node)
    {
        if (node.beDependCount == 0)
        {
            Ctrl.errorLog("依赖计数出错", node.id, getResourceNameByID(node.id));
            return;
        }
        if (--node.beDependCount > 0)
            return;
        if (node.isPack())
            forEachNeeded(node, subNodeDepend);
        checkNodeFree(node);
    }

    /// <summary>Nobody needs it: its keep time begins, and a load that still runs is called off.</summary>
    private static void checkNodeFree(ResourceNodeData node)
    {
        if (!node.isFree())
            return;
        node.refreshTimeOut();
        int file = node.getSingleOrPackID();
        if (_loadingPackDic.get(file) is { } loading)
            toLoadOver(loading.index, LoadOver_Stop);
        else if (_waitLoadPackDic.get(file) is { } waiting)
            callOff(waiting);
        // The request isn't given back to the pool here: it may still stand in a file's objs, and
        // completeOnePack gives back what it finds there.
        if (_loadingObjDic.get(node.id) is { } request)
            completeOneObj(request, false);
    }

    // ---- keeping and releasing ----

    private static void checkResources()
    {
        foreach (ResourceNodeData node in _resourceDic)
        {
            if (!node.isFree())
                continue;
            // The pass that brings timeOut to 0 also deletes the node, so a free one that starts a
            // pass at 0 or below was left over.
            if (node.timeOut <= 0 && !TarloSetting.bundleAnalysisAll)
                Ctrl.errorLog("存在没删掉的", node.id, getResourceNameByID(node.id));
            // With 25 left and a step of 10, the passes leave 15, 5 and -5, and the third one
            // releases the node.
            node.timeOut -= TarloSetting.resourceKeepCheckDelay;
            if (node.timeOut <= 0)
                _tempDeleteList.add(node);
        }
        if (_tempDeleteList.isEmpty())
            return;
        // Deleting takes nodes out of the map, so it waits until the walk through the map is over.
        // A bundle takes the nodes of its assets with it, and they may stand in this list too,
        // hence the test before each.
        foreach (ResourceNodeData node in _tempDeleteList)
            if (node.isEnable())
                deleteOneNode(node);
        _tempDeleteList.clear();
        _hasUnusedAssets = true;
        if (TarloSetting.needAutoUnloadUnusedAssets && !TarloSetting.localLoadWithOutBundle)
            onLowMemory();
    }

    private static void deleteOneNode(ResourceNodeData node)
    {
        // The assets' nodes go first, while their bundle is still open; one that is still in use
        // is logged and deleted all the same.
        if (node.packInfo != null)
            foreach (int id in node.packInfo.assets)
                if (_resourceDic.get(id) is { } element)
                {
                    if (!element.isFree())
                        Ctrl.errorLog("节点不该还存活", id);
                    toDeleteNode(element);
                }
        toDeleteNode(node);
    }

    private static void toDeleteNode(ResourceNodeData node)
    {
        // Taken out of the map before the pool gets it back, for the pool may hand the same object
        // out under another id.
        _resourceDic.remove(node.id);
        if (node.isPack() && node.asset is Bundle bundle)
            bundle.unload(true);
        else if (node.asset is Asset asset)
            Machine.current.bundles.markUnused(asset);
        _nodePool.back(node);
    }

    /// <summary>Frees the memory of released assets.</summary>
    public static void onLowMemory()
    {
        if (!_hasUnusedAssets)
            return;
        _hasUnusedAssets = false;
        Machine.current.bundles.unloadUnused();
    }

    /// <summary>Gives a reference back.</summary>
    public static void unloadOne(int id)
    {
        if (!_ready)
            Ctrl.warnLog(_notReady);
        else if (id > 0)
        {
            if (getNode(id) is { } node)
                subNodeRef(node);
            else
                Ctrl.warnLog("出现unload时,找不到资源node", id);
        }
    }

    public static void unloadOne(string? name)
    {
        if (!string.IsNullOrEmpty(name))
            unloadOne(getResourceIDByNameAbs(name));
    }

    public static void unloadList(IntList ids)
    {
        foreach (int id in ids)
            unloadOne(id);
    }

    public static void unloadList(int[] ids)
    {
        foreach (int id in ids)
            unloadOne(id);
    }

    public static void unloadSet(IntSet ids)
    {
        foreach (int id in ids)
            unloadOne(id);
    }

    /// <summary>Loads everything that lies in an open bundle, and holds it.</summary>
    public static void analysisBundle(int bundleID)
    {
        if (getBundleInfo(bundleID) is not { } info)
            Ctrl.errorLog("不是包资源", getResourceNameByID(bundleID));
        else if (getResource(bundleID) is not Bundle bundle)
            Ctrl.errorLog("未加载bundle", getResourceNameByID(bundleID));
        else
            foreach (int id in info.assets)
                if (getNode(id) is { } node)
                {
                    node.asset = bundle.load(getResourceInfoByID(id)!.getUName());
                    // Each asset gets a reference of its own, to be given back with unloadOne;
                    // together they keep the bundle needed.
                    addNodeRef(node);
                }
    }
}
