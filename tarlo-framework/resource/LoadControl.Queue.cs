/*
 * Turns requests for files into reads. toAddPack queues a file behind the files it needs,
 * runLoadOnce moves files from the queues into free slots, and toLoadOver empties a slot when its
 * loader is done, has failed or is stopped. A smaller priority number is more urgent. A file is
 * found by id in _waitLoadPackDic while it waits and in _loadingPackDic while it is read, and its
 * LoadPackObj carries the requests that the file will answer.
 */
namespace TarloEngine;

// Files wait in queues by urgency; eight are read at a time, never before those that they need.
public static partial class LoadControl
{
    private const int _loaderNum = 8;
    private const int LoadOver_Complete = 1, LoadOver_IOError = 2, LoadOver_Stop = 3;

    private static readonly TarloLoader[] _loaders = new TarloLoader[_loaderNum];
    /// <summary>
    /// Slot i belongs to loader i and is null while that loader has no file; _loadingFulls counts
    /// the slots in use.
    /// </summary>
    private static readonly LoadPackObj?[] _thisOnes = new LoadPackObj?[_loaderNum];
    private static readonly SQueue<LoadPackObj>?[] _waitLoadPackLists = new SQueue<LoadPackObj>?[LoadPriorityType.size];
    private static readonly IntObjectMap<LoadPackObj> _waitLoadPackDic = new();
    private static readonly IntObjectMap<LoadPackObj> _loadingPackDic = new();
    private static readonly IntSet _loadedMarkDic = new();
    private static int _loadingFulls;
    /// <summary>
    /// No queue below this index holds a file that still waits: getOneLoadPack moves it up, and
    /// enqueue brings it down again.
    /// </summary>
    private static int _loadPriorityStart;

    private static void initLoaders()
    {
        for (int i = 0; i < _loaderNum; i++)
        {
            // The calls need a copy of their own: they would share i, which is 8 once the loop has
            // ended.
            int index = i;
            _loaders[i] = new TarloLoader(i);
            _loaders[i].setCompleteCall(() => toLoadOver(index, LoadOver_Complete));
            _loaders[i].setIoErrorCall(() => toLoadOver(index, LoadOver_IOError));
        }
    }

    /// <summary>The file's place in the queues, or in a slot; puts it there with all that it needs.</summary>
    private static LoadPackObj toAddPack(int id, int priority)
    {
        // A file in a slot is past the queues, so the priority no longer matters.
        if (_loadingPackDic.get(id) is { } loading)
            return loading;
        if (priority == -1)
            priority = LoadPriorityType.Default;
        if (TarloSetting.useFastLoadedResource && priority > LoadPriorityType.Loaded && _loadedMarkDic.contains(id))
            priority = LoadPriorityType.Loaded;
        if (_waitLoadPackDic.get(id) is { } waiting)
        {
            if (priority < waiting.priority)
                raise(waiting, priority);
            return waiting;
        }
        var pack = new LoadPackObj(id);
        // Queued first, so that they stand ahead of it.
        foreach (int needed in getNeededPacks(id))
        {
            LoadPackObj other = toAddPack(needed, priority);
            pack.depends.Add(other);
            other.beDepends.Add(pack);
        }
        // Entered only after what it needs, so the graph must be free of cycles: the recursion
        // would find no waiting entry to stop at.
        _waitLoadPackDic.put(id, pack);
        enqueue(pack, priority);
        return pack;
    }

    /// <summary>
    /// Bundles that are already there aren't waited for, and a file that is no bundle needs none.
    /// </summary>
    private static IEnumerable<int> getNeededPacks(int id) => TarloSetting.localLoadWithOutBundle ? [] : (getBundleInfo(id)?.depends ?? []).Where(needed => !hasResource(needed));

    /// <summary>Moves a file, and what it waits for, to a more urgent queue. It leaves the old one when that reaches it.</summary>
    private static void raise(LoadPackObj pack, int priority)
    {
        // What it needs moves first, to stand ahead in the new queue too. If P and its need Q wait
        // at 3, a raise to 1 queues Q, then P, at 1; the entries left at 3 are dropped later,
        // since both now have priority 1. An index other than -1 means that the file is already
        // being read.
        foreach (LoadPackObj needed in pack.depends)
            if (needed.index == -1 && priority < needed.priority)
                raise(needed, priority);
        enqueue(pack, priority);
    }

    private static void enqueue(LoadPackObj pack, int priority)
    {
        pack.priority = priority;
        _loadPriorityStart = Math.Min(_loadPriorityStart, priority);
        (_waitLoadPackLists[priority] ??= new SQueue<LoadPackObj>()).offer(pack);
    }

    /// <summary>The most urgent file, if all that it needs has been read.</summary>
    private static LoadPackObj? getOneLoadPack()
    {
        for (; _loadPriorityStart < LoadPriorityType.size; _loadPriorityStart++)
        {
            SQueue<LoadPackObj>? queue = _waitLoadPackLists[_loadPriorityStart];
            while (queue != null && !queue.isEmpty())
            {
                LoadPackObj pack = queue.peek();
                // Called off, or moved to another queue. Only the map of waiting files tells which entries still count.
                if (pack.priority != _loadPriorityStart || _waitLoadPackDic.get(pack.id) != pack)
                {
                    queue.poll();
                    continue;
                }
                // The head stays and nothing else starts, not even from less urgent queues. What
                // it waits for was queued ahead of it and so has already left for a slot.
                if (pack.depends.Count > 0)
                    return null;
                queue.poll();
                _waitLoadPackDic.remove(pack.id);
                return pack;
            }
        }
        return null;
    }

    private static void runLoadOnce()
    {
        // One pass is enough, as each free slot takes one file; it ends early when no file may
        // start.
        for (int i = 0; i < _loaderNum && _loadingFulls < _loaderNum && !_waitLoadPackDic.isEmpty(); i++)
        {
            if (_thisOnes[i] != null)
                continue;
            if (getOneLoadPack() is not { } pack)
                return;
            toLoadOne(i, pack);
        }
    }

    private static void toLoadOne(int index, LoadPackObj pack)
    {
        // The slot is filled before the loader starts, because toLoadOver looks there for the file
        // when the loader reports.
        _thisOnes[index] = pack;
        pack.index = index;
        _loadingFulls++;
        _loadingPackDic.put(pack.id, pack);
        _loaders[index].loadResource(getResourceNameByID(pack.id));
    }

    private static void toLoadOver(int index, int kind)
    {
        if (_thisOnes[index] is not { } pack)
        {
            if (kind == LoadOver_Complete)
                _loaders[index].unload();
            Ctrl.errorLog("不该为空");
            return;
        }
        // Slot and map are cleared first, so that whatever the ending sets off finds the slot
        // free. unlink runs for failures and stops too, so that files that need this one aren't
        // held back by it.
        _thisOnes[index] = null;
        _loadingFulls--;
        _loadingPackDic.remove(pack.id);
        pack.unlink();
        if (kind == LoadOver_Complete)
            oneComplete(pack, _loaders[index]);
        else
        {
            if (kind == LoadOver_Stop)
                _loaders[index].unload();
            else
                Ctrl.errorLog("资源加载失败:" + getResourceNameByID(pack.id));
            // A failure still runs the callbacks, so that callers aren't left waiting; after a
            // stop they are dropped.
            completeOnePack(pack, kind == LoadOver_IOError);
        }
    }

    private static void callOff(LoadPackObj pack)
    {
        pack.unlink();
        // Its entry stays in the queue, where getOneLoadPack drops it because the map no longer
        // leads to it.
        _waitLoadPackDic.remove(pack.id);
        completeOnePack(pack, false);
    }

    private static void completeOnePack(LoadPackObj pack, bool withCallbacks)
    {
        // Requests that were withdrawn earlier are still in the list; completeOneObj passes over
        // them, but they go back to the pool here.
        foreach (LoadOneObj request in pack.objs)
        {
            completeOneObj(request, withCallbacks);
            _objPool.back(request);
        }
        pack.objs.clear();
    }
}
