/*
 * Carries one load at a time through the states free, loading and complete. A start method picks
 * the place to read from and begins a transfer or the opening of a bundle; onFrame then polls it
 * until it ends in toComplete or toIoError. A failure moves on to another copy, waits for a new
 * try, or gives up. The owner sets its callbacks beforehand and must take the result before unload
 * or the next start, which let it go.
 */
using Tarlo.Host;

namespace TarloEngine;

/// <summary>
/// A loading slot: one file at a time, from the package, from the player's data, from the content server or from an address.
/// It tries again, and turns to the content server when a copy on this machine is bad.
/// </summary>
public class TarloLoader
{
    private const int LoadState_Free = 0, LoadState_Loading = 1, LoadState_Complete = 2;
    /// <summary>
    /// The kinds mostly serve the log, but IOError_AssetBundleEmpty also ends the load in a slot
    /// with an index. IOError_SizeNotMatch covers damaged content as well as a wrong length.
    /// </summary>
    private const int IOError_Error = 1, IOError_ByteFrozen = 2, IOError_SizeNotMatch = 3, IOError_AssetBundleEmpty = 4;
    private const int _ioErrorWaitTime = 2000;
    private const int _maxTimeOuts = 3;
    private const int _notFound = 404;
    private const string _localHead = "file:///";
    /// <summary>The most that is taken in where no list tells a size: lists, and pictures from elsewhere.</summary>
    private const long _unlistedLimit = 16 << 20;

    /// <summary>Its owner moves it, by <see cref="onFrame"/>; otherwise it moves itself.</summary>
    private readonly bool _isMoved;
    /// <summary>A file that the content server doesn't have ends the load instead of being asked for again.</summary>
    private readonly bool _failsOnMissing;
    /// <summary>Opens the bundles that it downloads. Whoever only stores files has no use for that.</summary>
    private readonly bool _opensBundles;
    /// <summary>
    /// Stays after completion, because getBytes and getText read from it; unload disposes of it.
    /// </summary>
    private Transfer? _webDownload;
    private Pending<Bundle>? _bundleOpenRequest;
    private Bundle? _bundle;
    private int _loadTimeIndex = -1;
    private int _loadState;
    private LoadMethodType _loadMethod = LoadMethodType.Resource;
    private string _url = "";
    /// <summary>
    /// Where the present try reads from. It changes when a bad copy is given up for another, while
    /// _url keeps what the caller asked for.
    /// </summary>
    private string _useURL = "";
    private int _resourceType;
    /// <summary>
    /// Zero when no list tells the size; the length is then not checked.
    /// </summary>
    private int _needSize;
    /// <summary>
    /// The list's own entry, not a copy: changing its state changes the list in force. Null for
    /// loads that don't go by the list.
    /// </summary>
    private ResourceSaveData? _currentSaveData;
    private bool _needCache;
    /// <summary>
    /// Set only for listed files; loads by Net and Other leave it false although they use the
    /// network too.
    /// </summary>
    private bool _fromServer;
    /// <summary>
    /// The name isn't in the list. The failure is reported on the next frame, not from inside the
    /// starting call.
    /// </summary>
    private bool _isUnknown;
    /// <summary>
    /// Above zero only while waiting to try again.
    /// </summary>
    private int _tryWaitTime;
    private bool _tryForever;
    private Action? _completeCall;
    private Action? _ioErrorCall;
    private int _checkTimePass;
    private long _lastBytesLoaded;
    private int _timeOutTimes;

    private enum LoadMethodType { Resource = 1, StreamingAssets = 2, Net = 3, Other = 10 }

    /// <summary>A slot of its own, or one of several that the game loads through.</summary>
    public TarloLoader(int index = -1) => _isMoved = _failsOnMissing = _opensBundles = index != -1;

    /// <summary>
    /// Both callbacks outlive unload, so a slot that is used again needs them set only once.
    /// </summary>
    public void setCompleteCall(Action? func) => _completeCall = func;
    public void setIoErrorCall(Action? func) => _ioErrorCall = func;

    /// <summary>How often the load under way has failed, since its owner looked.</summary>
    public int failures { get; set; }

    /// <summary>The last failure was that there is no such file.</summary>
    public bool isMissing { get; private set; }

    public bool isLoading() => _loadState == LoadState_Loading;

    // ---- starting ----

    /// <summary>A file of the version list.</summary>
    public void loadResource(string name) => doLoad(LoadMethodType.Resource, name, true);
    /// <summary>A file of the package.</summary>
    public void loadStreamingAsset(string name) => doLoad(LoadMethodType.StreamingAssets, name, false);
    public void loadFromNet(string url, bool tryForever = false) => doLoad(LoadMethodType.Net, url, tryForever);
    public void loadFromOther(string url, bool tryForever) => doLoad(LoadMethodType.Other, url, tryForever);

    private void doLoad(LoadMethodType method, string url, bool tryForever)
    {
        // A start during a running load is dropped without notice; whoever wants another file must
        // unload first.
        if (isLoading())
            return;
        // Clears the last load's result, size and list entry, which would otherwise be applied to
        // the new file.
        unload();
        (_loadMethod, _url, _tryForever, failures) = (method, url, tryForever, 0);
        _loadState = LoadState_Loading;
        findPlace();
        resetTimeOut();
        toDoLoad();
    }

    private void findPlace()
    {
        bool hasList = !TarloSetting.debugJumpResourceVersion && !TarloSetting.localLoadWithOutBundle;
        if (_loadMethod is LoadMethodType.Net or LoadMethodType.Other)
            _useURL = _url;
        else if (_loadMethod == LoadMethodType.StreamingAssets || !hasList)
            _useURL = ResourceInfoControl.getStreamingAssetsPath(_url, true);
        else if (ResourceInfoControl.getResourceSaveData(_url) is { } data)
        {
            _currentSaveData = data;
            _resourceType = data.getType();
            _needSize = data.size;
            if (data.state == ResourceSaveStateType.None)
                useServer();
            else
                _useURL = data.state == ResourceSaveStateType.Downloaded
                    ? ResourceInfoControl.getPersistentPath(_url, _resourceType != ResourceType.Bundle)
                    : ResourceInfoControl.getStreamingAssetsPath(_url, _resourceType != ResourceType.Bundle);
        }
        else
        {
            Ctrl.errorLog("不该找不到资源数据", _url);
            _isUnknown = true;
        }
    }

    private void useServer()
    {
        _fromServer = _needCache = true;
        // The file's own version counts, not the list's: a file last changed in version 7 is
        // fetched from resource_7 even under list 12.
        _useURL = ResourceInfoControl.getCDNResourcePath(_url, _currentSaveData!.version);
    }

    private void toDoLoad()
    {
        _checkTimePass = TarloSetting.loaderTimeOutCheckDelay;
        // Registered once per load; a new try finds the index set and keeps the same callback.
        if (!_isMoved && _loadTimeIndex == -1)
            _loadTimeIndex = TimeDriver.instance.setFrame(onFrame);
        // Returns only after the frame callback is registered, since onFrame has to report the
        // failure.
        if (_isUnknown)
            return;
        // Bundles on this machine are opened from their file; one from the server comes as bytes
        // and is checked before it is opened. The transfer limit is the listed size for listed
        // server files, 16 << 20 = 16777216 bytes for Net and Other, and none for local files.
        if (_resourceType == ResourceType.Bundle && !_fromServer)
            _bundleOpenRequest = _currentSaveData?.state == ResourceSaveStateType.Downloaded
                ? Machine.current.bundles.openKeptFile(_useURL, (long)TarloSetting.encryptHeadLen)
                : Machine.current.bundles.openFile(_useURL, (long)TarloSetting.encryptHeadLen);
        else
            _webDownload = Transfer.start(_useURL, part: _fromServer ? ResourceInfoControl.getPartialFile(_url) : null,
                limit: _fromServer && _needSize > 0 ? _needSize : _loadMethod is LoadMethodType.Net or LoadMethodType.Other ? _unlistedLimit : long.MaxValue);
    }

    /// <summary>
    /// Starts the same load again from _useURL; the count of failures goes on.
    /// </summary>
    public void toReload()
    {
        resetTimeOut();
        toDoLoad();
    }

    public void resetTimeOut()
    {
        _checkTimePass = TarloSetting.loaderTimeOutCheckDelay;
        _lastBytesLoaded = 0;
        _timeOutTimes = 0;
    }

    // ---- going on ----

    public void onFrame(int delay)
    {
        // The order of the cases matters. While a downloaded bundle is being opened, its finished
        // transfer is still held, so testing the transfer first would open the bundle anew each
        // frame.
        if (!isLoading())
            return;
        if (_isUnknown)
            giveUp();
        else if (_tryWaitTime >= 1)
        {
            // With a wait of 2000 and a delay of 100, the new try starts on the twentieth call.
            _tryWaitTime -= delay;
            if (_tryWaitTime > 0)
                return;
            _tryWaitTime = 0;
            toReload();
        }
        else if (_bundleOpenRequest != null)
            checkBundle();
        else if (_webDownload == null)
            Ctrl.errorLog("没有加载驱动主体");
        else if (_webDownload.done)
            checkDownload(_webDownload);
        else
            checkTimeOut(delay);
    }

    private void checkBundle()
    {
        if (!_bundleOpenRequest!.done)
            return;
        _bundle = _bundleOpenRequest.result;
        // No result can also mean that the bundle is open already; the open one of that file name
        // is then handed out.
        if (_bundle == null && Machine.current.bundles.find(FileUtils.getFileName(_url)) is { } open)
        {
            Ctrl.warnLog("[TarloLoader] 资源包已打开:" + open.name);
            _bundle = open;
        }
        // Must be cleared before toIoError, which may start another opening at once; clearing it
        // afterwards would lose that request.
        _bundleOpenRequest = null;
        if (_bundle == null)
            toIoError(IOError_AssetBundleEmpty);
        else
            toComplete();
    }

    /// <summary>
    /// Tests for an error first, then the length (release only), a bundle's seal, and the published
    /// digest. A file in state StreamingAssetsReady isn't compared with the digest. A bundle that
    /// passes completes later, through checkBundle.
    /// </summary>
    private void checkDownload(Transfer download)
    {
        if (download.error != null)
            toIoError(IOError_Error);
        else if (_needSize > 0 && TarloSetting.isRelease && download.bytes.Length != _needSize)
        {
            Ctrl.warnLog("加载不完整:", _url, _needSize, download.bytes.Length);
            toIoError(IOError_SizeNotMatch);
        }
        else if (_resourceType == ResourceType.Bundle && !BundleSeal.isWhole(download.bytes, (int)TarloSetting.encryptHeadLen)
            || _currentSaveData != null && _currentSaveData.state != ResourceSaveStateType.StreamingAssetsReady && !ResourceInfoControl.isAsPublished(_url, download.bytes))
        {
            Ctrl.warnLog("资源已损坏:", _url);
            toIoError(IOError_SizeNotMatch);
        }
        else if (_resourceType == ResourceType.Bundle && _opensBundles)
            _bundleOpenRequest = Machine.current.bundles.openBytes(FileUtils.getFileName(_url), download.bytes, (long)TarloSetting.encryptHeadLen);
        else
            toComplete();
    }

    // A download that receives nothing for three checks in a row has failed.
    private void checkTimeOut(int delay)
    {
        if ((_checkTimePass -= delay) > 0)
            return;
        _checkTimePass = TarloSetting.loaderTimeOutCheckDelay;
        // A transfer stuck at 0 bytes from the start fails at the third check. One that stands at
        // 500 from the first check on fails at the fourth, because the first still saw progress
        // from 0.
        _timeOutTimes = _webDownload!.bytesReceived == _lastBytesLoaded ? _timeOutTimes + 1 : 0;
        _lastBytesLoaded = _webDownload.bytesReceived;
        if (_timeOutTimes >= _maxTimeOuts)
            toIoError(IOError_ByteFrozen);
    }

    // ---- ends ----

    private void toComplete()
    {
        // Dropped before the callback, which may start the next load on this loader; dropping it
        // later would take away that load's frame.
        dropFrame();
        resetTimeOut();
        _loadState = LoadState_Complete;
        // Stored before the callback, so the owner already finds the file's new state in the list.
        if (_needCache)
            cacheBytes();
        _completeCall?.Invoke();
    }

    /// <summary>Keeps what was downloaded. If it can't be written, it serves this run only.</summary>
    private void cacheBytes()
    {
        _needCache = false;
        if (TarloSetting.debugJumpResourceVersion || _webDownload == null || _currentSaveData == null)
            return;
        if (!FileUtils.writeFileForBytes(ResourceInfoControl.getPersistentPath(_url, false), _webDownload.bytes))
        {
            Ctrl.errorLog("[TarloLoader] 资源无法保存:" + _url);
            return;
        }
        // Only after the write has succeeded; otherwise the list would name a stored copy that
        // isn't there.
        _currentSaveData.state = ResourceSaveStateType.Downloaded;
        ResourceInfoControl.versionModified();
    }

    private void toIoError(int kind)
    {
        isMissing = _webDownload?.status == _notFound || _useURL.StartsWith(_localHead, StringComparison.Ordinal);
        _webDownload?.Dispose();
        _webDownload = null;
        failures++;
        Ctrl.print("io出错:" + kind, _url, _useURL);
        // A listed file can go from the stored copy to the package's, then to the server, each at
        // once. Only when the server fails too does it wait, if it may try forever. A slot with an
        // index gives up instead when the file is missing or its bundle can't be opened.
        if (_currentSaveData != null && !_fromServer)
        {
            // The copy on this machine is bad. A stored one is forgotten; the package's own may be whole again at the next start.
            bool wasKept = _currentSaveData.state == ResourceSaveStateType.Downloaded;
            if (wasKept)
            {
                _currentSaveData.state = ResourceInfoControl.isInPackage(_currentSaveData) ? ResourceSaveStateType.StreamingAssetsReady : ResourceSaveStateType.None;
                ResourceInfoControl.versionModified();
            }
            // A failed package copy has the state StreamingAssetsReady too; without wasKept the
            // same bad file would be read again and again.
            if (wasKept && _currentSaveData.state == ResourceSaveStateType.StreamingAssetsReady)
                _useURL = ResourceInfoControl.getStreamingAssetsPath(_url, _resourceType != ResourceType.Bundle);
            else
                useServer();
            toReload();
        }
        else if (_tryForever && !(_failsOnMissing && (isMissing || kind == IOError_AssetBundleEmpty)))
            _tryWaitTime = _ioErrorWaitTime;
        else
            giveUp();
    }

    private void giveUp()
    {
        // Frees the loader before the callback, which can therefore start another load but finds
        // no bytes.
        unload();
        _ioErrorCall?.Invoke();
    }

    private void dropFrame()
    {
        if (_loadTimeIndex != -1)
            TimeDriver.instance.clearFrame(_loadTimeIndex);
        _loadTimeIndex = -1;
    }

    /// <summary>Stops a load under way and lets its bytes go. A bundle that was handed over stays open.</summary>
    public void unload()
    {
        if (_loadState == LoadState_Free)
            return;
        // Only during a load does the bundle still belong to the loader; after completion its
        // receiver has to close it.
        if (isLoading())
        {
            _bundle?.unload(true);
            _bundleOpenRequest?.drop(bundle => bundle.unload(true));
        }
        dropFrame();
        _webDownload?.Dispose();
        _webDownload = null;
        _bundleOpenRequest = null;
        _bundle = null;
        _loadState = LoadState_Free;
        _tryWaitTime = 0;
        _isUnknown = _fromServer = false;
        _resourceType = ResourceType.Unknown;
        resetTimeOut();
        clear();
    }

    /// <summary>
    /// Forgets the list entry and the size but leaves the bytes readable. Called during a load, it
    /// also switches off the storing and the checks that rest on them.
    /// </summary>
    public void clear()
    {
        _needSize = 0;
        _currentSaveData = null;
        _needCache = false;
    }

    // ---- what came ----

    public Bundle? getBundle() => _bundle;
    /// <summary>
    /// Null after unload, and for a bundle opened from disk, which never passes through a transfer.
    /// </summary>
    public byte[]? getBytes() => _webDownload?.bytes;
    public string getText() => _webDownload?.text ?? "";
    public XML getXML() => XML.readXMLByString(getText());
    public BytesReadStream? getBytesRead() => getBytes() is { } bytes ? new BytesReadStream(bytes) : null;
    /// <summary>
    /// A bundle opened from disk has no byte count, so its progress is scaled by the listed size:
    /// 0.5 of 1000 gives 500. A downloaded one keeps the transfer's count while it is opened.
    /// </summary>
    public long getByteLoaded() => _bundleOpenRequest is { } open && _webDownload == null ? (long)(open.progress * _needSize) : _webDownload?.bytesReceived ?? 0;
}
