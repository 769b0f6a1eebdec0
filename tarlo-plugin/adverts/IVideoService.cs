using TarloEngine;

namespace TarloPlugin;

/// <summary>A service that has rewarded videos.</summary>
public interface IVideoService
{
    /// <summary>Starts the service; tells how that went, now or later.</summary>
    void start(Action<ResultData> started);

    /// <summary>Fetches a video: the answer with code 0 brings one.</summary>
    void loadRewardVideo(Action<ResultData, IRewardVideo?> loaded);
}

public interface IRewardVideo : IDisposable
{
    void show(IRewardVideoListener listener);
}

/// <summary>Hears what happens to a video that is shown.</summary>
public interface IRewardVideoListener
{
    /// <summary>The service has checked that the player saw enough of it for a reward of that amount and name.</summary>
    void onRewardVerify(bool isValid, int amount, string name);

    void onSkippedVideo();
    void onVideoError();
    void onAdClose();
}
