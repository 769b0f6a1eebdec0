namespace TarloGame;

/// <summary>What stands in for screens that aren't built yet.</summary>
internal static class LaterScreens
{
    public static void tell() => TopTextInfoLogic.show("功能暂未开放");

    /// <summary>Plays a rewarded video at once, without an offer before it.</summary>
    public static void playVideo(int adPoint, Action onSuccess) =>
        GameC.ad.showAd(adPoint, onSuccess, result => TopTextInfoLogic.show(result.message));
}
