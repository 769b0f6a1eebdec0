using TarloEngine;

namespace TarloPlugin;

/// <summary>Plays rewarded videos within the day's limit, and lets a scroll or the save's free flag stand in for one.</summary>
public sealed class RewardedAdPlugin : IAdHandle
{
    private const int _refused = -1;

    /// <summary>Where the videos come from. The game's end brings the usual one back.</summary>
    public static IVideoService service = new CountdownVideoService();

    private IRewardVideo? _rewardAd;
    private Action<ResultData>? _overFunc;
    private bool _isShowing;
    private int _adPoint;

    private static ADData save => GPlayer.data.user.adData;

    public void init(Action<ResultData> callback)
    {
        Ctrl.log("[RewardedAdPlugin.init] 开始初始化");
        callback(new ResultData(ResultData.OK));
        service.start(result => Ctrl.log("[RewardedAdPlugin.init] 初始化 完成 result:" + result.isOk + " msg:" + result.message));
    }

    public int haveTimes(int adPoint)
    {
        if (GAdvertTypeConfig.getG(adPoint) is not { } row)
            return 0;
        return save.isFreeAd || row.dayCount == 0 ? -1 : Math.Max(0, row.dayCount - save.recordDayCount.get(adPoint));
    }

    public void onShow(int adPoint, Action<ResultData> callback)
    {
        if (GAdvertTypeConfig.getG(adPoint) == null)
        {
            Ctrl.errorLog("[RewardedAdPlugin.onShow] 未配置指定广告位 id:" + adPoint);
            callback(new ResultData(_refused, "未配置指定广告位"));
        }
        else if (haveTimes(adPoint) == 0)
        {
            Ctrl.log("[RewardedAdPlugin.onShow] 今日播放次数已用尽");
            callback(new ResultData(_refused, "今日播放次数已用尽"));
        }
        else if (_isShowing)
        {
            Ctrl.errorLog("[RewardedAdPlugin.onShow] 已经在播放中");
            callback(new ResultData(_refused, "已经在播放中"));
        }
        else
            play(adPoint, callback);
    }

    private void play(int adPoint, Action<ResultData> callback)
    {
        Ctrl.log("[RewardedAdPlugin.onShow] 开始播放");
        (_overFunc, _adPoint, _isShowing) = (callback, adPoint, true);
        // The free flag first: who needs no video must not pay a scroll for it.
        if (save.isFreeAd)
            onPlayOver(new ResultData(ResultData.OK), false);
        else if (GPlayer.data.bag.resDict.get(EnumResId.freeAdScroll) is { } scroll && scroll.count > 0)
        {
            EventUseResData.create(new ResData(EnumResId.freeAdScroll, 1, scroll.resType)).dispatch();
            onPlayOver(new ResultData(ResultData.OK), false);
        }
        else
        {
            Ctrl.log("[RewardedAdPlugin.loadRewardVideo] 开始加载 threadID:" + Environment.CurrentManagedThreadId);
            _rewardAd?.Dispose();
            _rewardAd = null;
            attempt(() => service.loadRewardVideo((result, video) =>
            {
                if (result.isOk)
                    Ctrl.log("OnRewardVideoAdLoad");
                else
                    Ctrl.errorLog("OnError: " + result.message);
                onLoadOver(result, video);
            }));
        }
    }

    /// <summary>A service that fails must not leave the play open: no other video could begin.</summary>
    private void attempt(Action step)
    {
        try
        {
            step();
        }
        catch (Exception e) when (_isShowing)
        {
            Ctrl.errorLog(e);
            onPlayOver(new ResultData(_refused, e.Message), false);
        }
    }

    private void onLoadOver(ResultData result, IRewardVideo? video)
    {
        Ctrl.log("[RewardedAdPlugin.onLoadOver] 加载完成 : " + Json.toText(result));
        if (!_isShowing)
        {
            Ctrl.errorLog("[RewardedAdPlugin.onLoadOver] 不该收到这个回调，当前已经不在播放广告中");
            video?.Dispose();
        }
        else if (!result.isOk)
        {
            // First free for the next try, which the answer may start.
            _isShowing = false;
            _overFunc!(result);
        }
        else
        {
            _rewardAd = video;
            SystemControl.applicationPauseFunc += onPause;
            attempt(() => video!.show(new RewardedAdPlayListener(this)));
        }
    }

    // A video that was left for the background has ended, whatever it says later.
    private void onPause(bool paused)
    {
        if (!paused)
            TimeDriver.instance.callLater(() => onPlayOver(new ResultData(-5, "进入后台"), true));
    }

    /// <summary>Ends the play under way, once.</summary>
    internal void onPlayOver(ResultData result, bool isFromBackground)
    {
        SystemControl.applicationPauseFunc -= onPause;
        Ctrl.log("[RewardedAdPlugin.onPlayOver] 播放完成 : " + Json.toText(result) + " thread:" + Environment.CurrentManagedThreadId);
        if (!_isShowing)
        {
            if (!isFromBackground)
                Ctrl.errorLog("[RewardedAdPlugin.onPlayOver] 不该收到这个回调，当前已经不在播放广告中");
            return;
        }
        _isShowing = false;
        if (isFromBackground)
            _rewardAd?.Dispose();
        if (result.isOk)
            count();
        _overFunc!(result);
    }

    private void count()
    {
        save.recordDayCount.put(_adPoint, save.recordDayCount.get(_adPoint) + 1);
        save.recordData.dayCount++;
        save.recordData.totalCount++;
        save.recordData.lastTime = GPlayer.data.user.timeData.curServerTime;
    }

    public void onSoundUpdate() { }

    public void dispose()
    {
        _rewardAd?.Dispose();
        _rewardAd = null;
        _isShowing = false;
        service = new CountdownVideoService();
    }
}
