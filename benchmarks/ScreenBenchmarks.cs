/*
 * Measures what the frame loop adds to many small pieces of work. ManyTweens ticks 500 tweens
 * beside 500 direct calls of their curve, and ManyItems runs a user interface frame beside direct
 * calls of the same items.
 */
using BenchmarkDotNet.Attributes;
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloEngine;

namespace Tarlo.Benchmarks;

/// <summary>500 running tweens against working out the same 500 curves.</summary>
[MemoryDiagnoser]
public class ManyTweens
{
    private const int _count = 500;

    private readonly FloatTweenFactory _tweens = new();
    private readonly EaseFunction _curve = Ease.getEaseFunc(EaseType.OutCubic);
    private float _sum;

    [GlobalSetup]
    public void setUp()
    {
        // At 16 per tick a tween of 10,000 is over after 625 ticks, so recycling has to keep all
        // 500 running through a longer measurement.
        for (int i = 0; i < _count; i++)
            _tweens.createTween(0, 1, 10_000, value => _sum += value, null, EaseType.OutCubic).setRecycle(true);
    }

    [Benchmark]
    public void tweens() => _tweens.tick(16);

    [Benchmark(Baseline = true)]
    public void curves()
    {
        // The times run from 0 to 7,984, within the duration of 10,000, so no call falls past the
        // curve's end.
        for (int i = 0; i < _count; i++)
            _sum += _curve(i * 16, 0, 1, 10_000);
    }
}

/// <summary>A frame with 300 item logics against the same 300 calls in a loop.</summary>
[MemoryDiagnoser]
public class ManyItems
{
    private sealed class Item() : ItemLogic("item")
    {
        public int sum;
        public override void onUpdate(int delay) => sum += delay;
    }

    private readonly Item[] _items = new Item[300];
    private HeadlessMachine _host = null!;

    [GlobalSetup]
    public void setUp()
    {
        _host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, TextWriter.Null));
        TarloSetup.setup(_host.machine.scene.loadStartScene(), null);
        StageDriver.attach(_host.machine);
        GameC.player = new Player();
        GameC.fgui = new FGUIControl();
        GameC.fgui.init();
        // Items can only be added once the control exists and is initialised. The array keeps the
        // same objects for the loop.
        for (int i = 0; i < _items.Length; i++)
            GameC.fgui.addItemLogic(_items[i] = new Item());
    }

    [Benchmark]
    public void frame() => GameC.fgui.onFrame(16);

    [Benchmark(Baseline = true)]
    public void loop()
    {
        foreach (Item item in _items)
            item.onUpdate(16);
    }
}
