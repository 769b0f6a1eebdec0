using Tarlo.Host;

namespace TarloEngine;

/// <summary>Loads one file at a time, from the package or from an address, and tells its owner when it is there or has failed.</summary>
public class TarloLoader
{
    private const int _ioErrorWaitTime = 2000;
    private const int _maxTimeOuts = 3;

    private Transfer? _webDownload;
    private string _useURL = "";
    private bool _tryForever;
    private int _tryWaitTime;
    private int _checkTimePass;
    private long _lastBytesLoaded;
    private int _timeOutTimes;
    private int _loadTimeIndex = -1;
    private Action? _completeCall;
    private Action? _ioErrorCall;

    public void setCompleteCall(Action? func) => _completeCall = func;
    public void setIoErrorCall(Action? func) => _ioErrorCall = func;

    public bool isLoading() => _loadTimeIndex != -1;

    public void loadResource(string name) => load(ResourceInfoControl.getStreamingAssetsPath(name, true), true);
    public void loadStreamingAsset(string name) => load(ResourceInfoControl.getStreamingAssetsPath(name, true), false);
    public void loadFromNet(string url, bool tryForever = false) => load(url, tryForever);

    private void load(string url, bool tryForever)
    {
        if (isLoading())
            return;
        unload();
        _useURL = url;
        _tryForever = tryForever;
        _loadTimeIndex = TimeDriver.instance.setFrame(onFrame);
        start();
    }

    private void start()
    {
        _webDownload?.Dispose();
        _webDownload = Transfer.start(_useURL);
        _checkTimePass = TarloSetting.loaderTimeOutCheckDelay;
        _lastBytesLoaded = 0;
        _timeOutTimes = 0;
    }

    private void onFrame(int delay)
    {
        if (_tryWaitTime > 0)
        {
            if ((_tryWaitTime -= delay) <= 0)
                start();
            return;
        }
        if (!_webDownload!.done)
            checkTimeOut(delay);
        else if (_webDownload.error == null)
        {
            stop();
            _completeCall?.Invoke();
        }
        else
            onError(_webDownload.error);
    }

    // A download that receives nothing for three checks in a row has failed.
    private void checkTimeOut(int delay)
    {
        if ((_checkTimePass -= delay) > 0)
            return;
        _checkTimePass = TarloSetting.loaderTimeOutCheckDelay;
        _timeOutTimes = _webDownload!.bytesReceived == _lastBytesLoaded ? _timeOutTimes + 1 : 0;
        _lastBytesLoaded = _webDownload.bytesReceived;
        if (_timeOutTimes >= _maxTimeOuts)
            onError("没有进度");
    }

    private void onError(string reason)
    {
        Ctrl.print("io出错:" + reason, _useURL);
        if (_tryForever)
        {
            _tryWaitTime = _ioErrorWaitTime;
            return;
        }
        unload();
        _ioErrorCall?.Invoke();
    }

    private void stop()
    {
        if (_loadTimeIndex != -1)
            TimeDriver.instance.clearFrame(_loadTimeIndex);
        _loadTimeIndex = -1;
        _tryWaitTime = 0;
    }

    /// <summary>Stops a load under way and lets the bytes go.</summary>
    public void unload()
    {
        stop();
        _webDownload?.Dispose();
        _webDownload = null;
    }

    public byte[]? getBytes() => _webDownload?.bytes;
    public string getText() => _webDownload?.text ?? "";
    public XML getXML() => XML.readXMLByString(getText());
    public BytesReadStream? getBytesRead() => getBytes() is { } bytes ? new BytesReadStream(bytes) : null;
    public long getByteLoaded() => _webDownload?.bytesReceived ?? 0;
}
