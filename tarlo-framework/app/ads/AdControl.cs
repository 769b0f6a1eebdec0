/*
 * Stands between the game and the plugin's IAdHandle, and turns refusals and exceptions into
 * results. The order is init, which finds the handle, then initADSDK, whose success sets _isInit,
 * then showAd. One play runs at a time, guarded by _isShowing.
 */
namespace TarloEngine;

/// <summary>Plays rewarded videos at the game's ad points. Each play ends in exactly one of the caller's two calls.</summary>
public class AdControl
{
    private const int _refused = -1;

    private IAdHandle? _adHandle;
    private bool _isShowing;
    private bool _isInit;
    private Action<int, ResultData>? _playOverAction;
    private int _timeIndex;

    public void init()
    {
        if (AssemblyControl.pluginAssembly == null)
            Ctrl.throwError("找不到 plugin 工程");
        else
            _adHandle = AssemblyControl.getTargetInterfaceType<IAdHandle>(AssemblyControl.pluginAssembly)!.FirstOrDefault();
        if (_adHandle == null)
            Ctrl.errorLog("[AdControl] 为配置adHandle对象，实现 IAdHandle 接口来配置广告处理对象");
        _timeIndex = TimeDriver.instance.setInterval(_ => _adHandle?.onSoundUpdate(), 1000);
    }

    /// <summary>Starts the service behind the videos, and answers once: login goes on whatever the answer.</summary>
    public void initADSDK(Action<ResultData> callback)
    {
        bool answered = false;
        if (_adHandle == null)
        {
            answer(new ResultData(_refused, "adHandle is null"));
            return;
        }
        try
        {
            _adHandle.init(result =>
            {
                // Noted before answer() drops repeats: a success that comes after the caller has
                // heard of a failure still opens the way for showAd.
                _isInit |= result.isOk;
                answer(result);
            });
        }
        catch (Exception e)
        {
            Ctrl.errorLog(e);
        }
        if (!_isInit)
            answer(new ResultData(_refused, "init error"));

        void answer(ResultData result)
        {
            if (answered)
                return;
            answered = true;
            callback(result);
        }
    }

    public int haveTimes(int adPoint) => _adHandle?.haveTimes(adPoint) ?? 0;

    public void showAd(int adPoint, Action onSuccess, Action<ResultData> onFailure)
    {
        // A refusal leaves _isShowing as it is, so a second request can't end the play that is
        // running. Listeners hear of refusals too.
        string? refusal = _adHandle == null ? "adHandle is null" : !_isInit ? "adHandle is not init" : _isShowing ? "ad is playing" : null;
        if (refusal != null)
        {
            deliver(new ResultData(_refused, refusal));
            return;
        }
        _isShowing = true;
        bool over = false;
        try
        {
            // The handle may call finish before onShow returns. If the caller's own code throws in
            // there, over is already true and the exception passes on, instead of becoming a
            // second result.
            _adHandle!.onShow(adPoint, finish);
        }
        catch (Exception e) when (!over)
        {
            Ctrl.errorLog(e);
            finish(new ResultData(_refused, e.Message));
        }

        void finish(ResultData result)
        {
            over = true;
            // Cleared before the result is delivered, so that the caller may start the next video
            // from its callback.
            _isShowing = false;
            deliver(result);
        }

        void deliver(ResultData result)
        {
            if (result.isOk)
                onSuccess();
            else
                onFailure(result);
            _playOverAction?.Invoke(adPoint, result);
        }
    }

    /// <summary>Adds a listener that hears of every play's end.</summary>
    public void addPlayOverEvent(Action<int, ResultData> listener) => _playOverAction += listener;
    public void removePlayOverEvent(Action<int, ResultData> listener) => _playOverAction -= listener;

    public void dispose()
    {
        _adHandle?.dispose();
        // 0 stands for no timer.
        if (_timeIndex != 0)
            TimeDriver.instance.clearInterval(_timeIndex);
        _timeIndex = 0;
    }
}
