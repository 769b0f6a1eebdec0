using BenchmarkDotNet.Attributes;
using Tarlo.Arena;
using Tarlo.Toolkit;
using TarloData;
using TarloEngine;
using TarloGame;
using TarloSystem;

namespace Tarlo.Benchmarks;

/// <summary>A game behind its login, with a stage that is drawn into nothing.</summary>
public abstract class RunningTown
{
    protected ArenaGame game = null!;

    protected void start() => game = new ArenaGame();

    protected static void frame()
    {
        GameC.fgui.onFrame(16);
        Stage.step(16);
        Stage.draw();
    }

    protected void run(int frames)
    {
        for (int i = 0; i < frames; i++)
            game.pass(TimeSpan.FromMilliseconds(16));
    }

    [GlobalCleanup]
    public void cleanUp() => game.Dispose();
}

/// <summary>A frame of a late game's town in which nothing happens, against one of an empty stage.</summary>
[Config(typeof(SideBySide))]
public class IdleTown : RunningTown
{
    [Params(true, false)]
    public bool hasTown;

    [GlobalSetup]
    public void setUp()
    {
        start();
        LateSave.fill();
        if (hasTown)
            UISceneLogic.show(null);
        run(200);
        if (hasTown && !Hand.sees("UIScene"))
            throw new InvalidOperationException("the town isn't open");
    }

    [Benchmark]
    public void idleFrame() => frame();
}

/// <summary>One badge computes itself while others, which have nothing to do with it, are alive.</summary>
[Config(typeof(SideBySide))]
public class ManyBadges : RunningTown
{
    private const int _own = 19, _others = 2;

    private ItemRedPoint _badge = null!;

    [Params(20, 2000)]
    public int unrelated;

    [GlobalSetup]
    public void setUp()
    {
        start();
        BoardMessageBoxLogic.show("", "", "", "", null, null);
        run(50);
        for (int i = 0; i < unrelated; i++)
            ItemRedPoint.create("none")!.logic.initConfigData(_others);
        _badge = ItemRedPoint.create("none")!;
        _badge.logic.initConfigData(_own);
        _badge.logic.addRefreshConditionFunc(() => 1);
    }

    [Benchmark]
    public void refreshOne() => _badge.logic.refreshRed();
}

/// <summary>The popup of rewards with few and with many records.</summary>
[Config(typeof(SideBySide))]
public class ManyRewards : RunningTown
{
    private readonly SList<RewardData> _rewards = new();

    [Params(20, 200)]
    public int records;

    [GlobalSetup]
    public void setUp()
    {
        start();
        BoardMessageBoxLogic.show("", "", "", "", null, null);
        for (int i = 0; i < records; i++)
            _rewards.add(BagSystemUtils.createStoneReward(1));
        run(50);
    }

    [Benchmark]
    public void popup()
    {
        BoardGetRewardLogic.show(new BoardGetRewardData { resultList = _rewards }, null);
        run(3);
        BoardGetRewardLogic.dispose(-1);
        run(20);
    }
}
