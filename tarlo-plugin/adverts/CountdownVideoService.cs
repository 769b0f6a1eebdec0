using TarloEngine;

namespace TarloPlugin;

/// <summary>Stands in for videos: a short film on the launcher's panel, and a countdown.</summary>
public sealed class CountdownVideoService : IVideoService
{
    public void start(Action<ResultData> started) => started(new ResultData(ResultData.OK));

    public void loadRewardVideo(Action<ResultData, IRewardVideo?> loaded) => loaded(new ResultData(ResultData.OK), new CountdownVideo());
}

internal sealed class CountdownVideo : IRewardVideo
{
    private const int _seconds = 5;

    private int _left = _seconds;
    private int _timer = -1;

    public void show(IRewardVideoListener listener)
    {
        showLeft(listener);
        _timer = TimeDriver.instance.setInterval(_ =>
        {
            if (--_left > 0)
            {
                showLeft(listener);
                return;
            }
            stop();
            listener.onRewardVerify(true, 1, "");
            StartPanel.showFilm("视频已播放完毕", "关闭", () => close(listener.onAdClose));
        }, 1000);
    }

    private void showLeft(IRewardVideoListener listener) =>
        StartPanel.showFilm("视频播放中，还剩 " + _left + " 秒\n提前关闭没有奖励", "关闭", () => close(listener.onSkippedVideo));

    private void close(Action tell)
    {
        Dispose();
        tell();
    }

    private void stop()
    {
        if (_timer != -1)
            TimeDriver.instance.clearInterval(_timer);
        _timer = -1;
    }

    public void Dispose()
    {
        stop();
        StartPanel.hide();
    }
}
