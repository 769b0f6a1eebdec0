using Tarlo.Toolkit;
using TarloGame;
using TarloPlugin;

namespace Tarlo.Tests;

public sealed class AdvertTests : GameTest
{
    private const int _adPoint = 1;

    private readonly List<string> _answers = [];

    public AdvertTests()
    {
        // The day's counts begin with the first time that the game learns.
        _game.waitFor(() => save.recordData.lastDayRefreshTime > 0);
        save.recordDayCount.clear();
    }

    private static ADData save => GPlayer.data.user.adData;
    private static int limit => GAdvertTypeConfig.getG(_adPoint)!.dayCount;

    private void play() => GameC.ad.showAd(_adPoint, () => _answers.Add("paid"), result => _answers.Add(result.code + " " + result.message));

    [Fact]
    public void AVideoSeenToItsEndPaysOnce()
    {
        play();
        Assert.Contains("5 秒", _game.message);
        _game.host.run(4000);
        Assert.Empty(_answers);
        _game.host.run(1500);
        RunningGame.answer();
        _game.host.run(10_000);
        Assert.Equal(["paid"], _answers);
        Assert.Equal((1, 1, limit - 1), (save.recordDayCount.get(_adPoint), save.recordData.totalCount, GameC.ad.haveTimes(_adPoint)));
        Assert.Equal("", _game.message);
        Assert.Empty(_game.errors);
        string[] results = ["初始化广告SDK：", "[RewardedAdPlugin.onLoadOver] 加载完成 : ", "[RewardedAdPlugin.onPlayOver] 播放完成 : "];
        Assert.All(results, what => Assert.Contains(_game.log.lines, line => line.text.StartsWith(what + "{\"code\":0,\"message\":null}")));
    }

    [Fact]
    public void AVideoClosedEarlyPaysNothing()
    {
        BoardSettingLogic.show(null);
        _game.host.run(600);
        play();
        _game.host.run(2000);
        // The back key means neither the video nor the board beneath it.
        GameC.keyboard.onSKey(Host.KeyCode.Escape, false);
        _game.host.run(600);
        Assert.True(Hand.sees("BoardSetting"));
        RunningGame.answer();
        _game.host.run(10_000);
        Assert.Equal(["-2 观看完整广告才可获得奖励"], _answers);
        Assert.Equal(0, save.recordDayCount.get(_adPoint));
    }

    [Fact]
    public void AVideoLeftForTheBackgroundHasEnded()
    {
        play();
        _game.host.machine.setPaused(true);
        _game.host.machine.setPaused(false);
        _game.host.run(10_000);
        Assert.Equal(["-5 进入后台"], _answers);
        play();
        Assert.Contains("5 秒", _game.message);
    }

    private sealed class FailingService(bool failsAtShow) : IVideoService, IRewardVideo
    {
        private Action<ResultData, IRewardVideo?>? _loaded;

        public void start(Action<ResultData> started) { }

        public void loadRewardVideo(Action<ResultData, IRewardVideo?> loaded)
        {
            _loaded = failsAtShow ? loaded : throw new InvalidOperationException("load fails");
            TimeDriver.instance.callLater(() => _loaded(new ResultData(ResultData.OK), this));
        }

        public void show(IRewardVideoListener listener) => throw new InvalidOperationException("show fails");
        public void Dispose() { }
    }

    [Theory]
    [InlineData(false, "-1 load fails")]
    [InlineData(true, "-1 show fails")]
    public void AFailingVideoServiceIsAnsweredAndTheNextVideoPlays(bool failsAtShow, string answer)
    {
        IVideoService usual = RewardedAdPlugin.service;
        RewardedAdPlugin.service = new FailingService(failsAtShow);
        try
        {
            play();
            _game.host.run(100);
        }
        finally
        {
            RewardedAdPlugin.service = usual;
        }
        Assert.Equal([answer], _answers);
        play();
        Assert.Contains("5 秒", _game.message);
    }

    [Fact]
    public void TheDayHasALimitAndAPointMustExist()
    {
        save.recordDayCount.put(_adPoint, limit);
        play();
        GameC.ad.showAd(9999, () => _answers.Add("paid"), result => _answers.Add(result.message!));
        Assert.Equal(["-1 今日播放次数已用尽", "未配置指定广告位"], _answers);
    }

    [Fact]
    public void AnOfferThatIsUsedUpLooksItAndIsThereAgainAtMidnight()
    {
        save.recordDayCount.put(_adPoint, limit);
        BoardNormalAdLogic.offer(_adPoint, () => _answers.Add("paid"));
        _game.waitFor(() => Hand.sees("BoardNormalAd"));
        _game.host.run(600);
        Assert.Equal((true, "0/" + limit), (Hand.find("BoardNormalAd/adBtn").greyed, Hand.read("BoardNormalAd/progressLb")));
        Hand.tap("BoardNormalAd/adBtn");
        _game.waitFor(() => Hand.sees("TopTextInfo/info"));
        Assert.Equal("今日播放次数已用尽", Hand.read("TopTextInfo/info"));
        Assert.Empty(_answers);
        // A new day counts anew, also for an offer that stood open.
        save.recordDayCount.clear();
        Hand.tap("BoardNormalAd/adBtn");
        _game.waitFor(() => _game.sees("播放完毕"));
        RunningGame.answer();
        Assert.Equal(["paid"], _answers);
    }

    [Fact]
    public void WhoNeedsNoVideoPaysNoScroll()
    {
        save.isFreeAd = true;
        GPlayer.data.bag.resDict.add(EnumResId.freeAdScroll, new ResData(EnumResId.freeAdScroll, 2, 0));
        int used = 0;
        GameC.sys.addListener(10150, () => used++);
        play();
        Assert.Equal((1, 0, -1), (_answers.Count, used, GameC.ad.haveTimes(_adPoint)));
        save.isFreeAd = false;
        play();
        Assert.Equal(["paid", "paid"], _answers);
        Assert.Equal(1, used);
    }
}
