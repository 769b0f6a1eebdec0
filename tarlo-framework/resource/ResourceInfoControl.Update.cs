using Tarlo.Host;

namespace TarloEngine;

// Fetching newer files before play, four at a time.
public static partial class ResourceInfoControl
{
    private const int LoadNum = 4;
    private const int _manyFailures = 3;

    private static readonly TarloLoader[] _loaders = new TarloLoader[LoadNum];
    private static readonly ResourceSaveData?[] _loadings = new ResourceSaveData?[LoadNum];
    private static SQueue<ResourceSaveData> _loadQueue = new();
    private static Action<VersionSaveData?>? _overCall2;
    private static int _loadingNum, _needLoadSize, _loadCompleteSize, _currentLoadSize;

    public static int getNeedLoadSize() => _needLoadSize;

    /// <summary>The bytes received so far; never goes back during a run.</summary>
    public static int getCurrentLoadSize() => _currentLoadSize;

    private static void initLoaders()
    {
        _loadingNum = _needLoadSize = _loadCompleteSize = _currentLoadSize = 0;
        for (int i = 0; i < LoadNum; i++)
            initLoader(i);
    }

    private static void initLoader(int index)
    {
        _loadings[index] = null;
        _loaders[index] = new TarloLoader();
        _loaders[index].setCompleteCall(() => onLoaderComplete(index));
    }

    /// <summary>Fetches the content server's list of a version, and first what its files must hold; null when they can't be had or read.</summary>
    public static void loadCDNVersion(int resourceVersion, Action<VersionSaveData?> callFunc)
    {
        _overCall2 = callFunc;
        loadDigests(_loader, resourceVersion, digests =>
        {
            if (digests == null)
                answerVersion(null);
            else
                load(_loader, TarloGlobal.versionInfoPath, resourceVersion, list => answerVersion(VersionSaveData.read(list, digests)));
        });
    }

    /// <summary>Fetches what the files beside it must hold. A server needs no such list, but one that is damaged, or doesn't come, answers null.</summary>
    /// <param name="resourceVersion">−1 for files that belong to no version.</param>
    public static void loadDigests(TarloLoader loader, int resourceVersion, Action<FileDigests?> over) => load(loader, FileDigests.LIST, resourceVersion, text =>
        over(text != null ? FileDigests.read(text) : loader.isMissing ? FileDigests.none : null));

    private static void load(TarloLoader loader, string name, int resourceVersion, Action<byte[]?> over)
    {
        loader.setCompleteCall(() =>
        {
            byte[] bytes = loader.getBytes()!;
            loader.unload();
            over(bytes);
        });
        loader.setIoErrorCall(() => over(null));
        loader.loadFromNet(getCDNResourcePath(name, resourceVersion));
    }

    /// <summary>Answers whoever waits for a list that there is none.</summary>
    public static void giveUpCDNVersion()
    {
        _loader.unload();
        answerVersion(null);
    }

    private static void answerVersion(VersionSaveData? data)
    {
        Action<VersionSaveData?>? over = _overCall2;
        _overCall2 = null;
        over?.Invoke(data);
    }

    /// <summary>Whether play could begin without an update: only when no file must be there first.</summary>
    public static bool isVersionDataReady()
    {
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            if (ResourceSaveType.needFirst(file.saveType))
                return false;
        return true;
    }

    /// <summary>Counts what taking over a newer list would download.</summary>
    public static void countNewVersionSize(VersionSaveData data, VersionReData re)
    {
        re.size = 0;
        re.isOnlyConfig = true;
        foreach (ResourceSaveData file in data.resourceDic)
        {
            if (getResourceSaveData(file.name) is not { } old || old.version >= file.version
                && (file.state != ResourceSaveStateType.None || !ResourceSaveType.needFirst(file.saveType) || old.state != ResourceSaveStateType.None))
                continue;
            re.size += file.size;
            re.isOnlyConfig &= file.name.StartsWith(TarloGlobal.configDirPath, StringComparison.Ordinal);
        }
        re.isOnlyConfig &= re.size > 0;
    }

    /// <summary>Queues what must be there before play, and answers its bytes.</summary>
    public static int preDownLoad()
    {
        _needLoadSize = 0;
        _loadQueue = new SQueue<ResourceSaveData>();
        foreach (ResourceSaveData file in _saveLocalVersionData!.resourceDic)
            if (file.state == ResourceSaveStateType.None && ResourceSaveType.needFirst(file.saveType))
            {
                _loadQueue.offer(file);
                _needLoadSize += file.size;
            }
        return _needLoadSize;
    }

    /// <summary>Downloads what is queued. A file that fails is tried again without end.</summary>
    public static void doDownload(Action overFunc)
    {
        _overCall = overFunc;
        for (int i = 0; i < LoadNum; i++)
            runLoadOne(i);
    }

    private static void runLoadOne(int index)
    {
        if (!_loadQueue.isEmpty())
        {
            _loadingNum++;
            _loadings[index] = _loadQueue.poll();
            _loaders[index].loadResource(_loadings[index]!.name);
            return;
        }
        _loadings[index] = null;
        _loaders[index].unload();
        if (_loadingNum == 0 && _needLoadSize > 0)
            downloadOver();
    }

    private static void onLoaderComplete(int index)
    {
        _loadCompleteSize += _loadings[index]!.size;
        _loadingNum--;
        runLoadOne(index);
    }

    /// <summary>A file has failed several times in a row. It is still being tried.</summary>
    public static bool isDownloadFailing() => Array.Exists(_loaders, loader => loader.failures >= _manyFailures);

    public static void forgetFailures() => Array.ForEach(_loaders, loader => loader.failures = 0);

    /// <summary>Gives the download up. What has come stays and counts at the next update.</summary>
    public static void stopDownload()
    {
        _needLoadSize = _loadCompleteSize = _currentLoadSize = _loadingNum = 0;
        _loadQueue = new SQueue<ResourceSaveData>();
        foreach (TarloLoader loader in _loaders)
            loader.unload();
    }

    public static void downloadOver()
    {
        _needLoadSize = _loadCompleteSize = _currentLoadSize = 0;
        saveVersion();
        _overCall?.Invoke();
    }

    private static void refreshProgress(int delay)
    {
        if (_loadingNum < 1)
            return;
        long size = _loadCompleteSize;
        foreach (TarloLoader loader in _loaders)
            if (loader.isLoading())
            {
                size += loader.getByteLoaded();
                // They drive themselves too, so their waits are half as long during an update.
                loader.onFrame(delay);
            }
        // The last loader may have ended the whole download just now.
        if (_loadingNum > 0)
            _currentLoadSize = Math.Max(_currentLoadSize, (int)size);
    }
}
