using TarloEngine;

namespace TarloPlugin;

/// <summary>Makes one result of a video's events.</summary>
internal sealed class RewardedAdPlayListener(RewardedAdPlugin plugin) : IRewardVideoListener
{
    private bool _isReward;

    public void onRewardVerify(bool isValid, int amount, string name)
    {
        Ctrl.log("[广告] rewardVideoAd verify:" + isValid + " amount:" + amount + " name:" + name);
        _isReward = isValid;
    }

    public void onSkippedVideo()
    {
        Ctrl.log("[广告] rewardVideoAd skip");
        if (!_isReward)
            plugin.onPlayOver(new ResultData(-2, "观看完整广告才可获得奖励"), false);
    }

    public void onVideoError()
    {
        Ctrl.errorLog("[广告] rewardVideoAd error");
        plugin.onPlayOver(new ResultData(-3, "广告错误 OnVideoError"), false);
    }

    public void onAdClose()
    {
        Ctrl.log("[广告] rewardVideoAd close");
        plugin.onPlayOver(_isReward ? new ResultData(ResultData.OK) : new ResultData(-4, "验证失败"), false);
    }
}
