/*
 * Checks how a system event travels: first through the systems in GameC.sys, then the scene, then
 * the screens in GameC.fgui, and last to the sender's callback. HeldTestSystem answers each event
 * and holds those with value 2 until finish is called. The constructor binds this system and adds
 * a listener to both later stages, which note their turn in _order. Events come from a pool, so a
 * test must not rely on one after it has run through.
 */
namespace Tarlo.Tests;

[SysEventData(20001)]
public partial class EventHeldTestData
{
    public int value;
    public string? answer;
}

[SysEventData(20002)]
public partial class EventPlainTestData
{
    public int value;
}

public class TestSectionData : BaseSaveData;

/// <summary>A system whose handler the generator binds.</summary>
public partial class HeldTestSystem : BaseSystem<TestSectionData>
{
    public EventHeldTestData? held;

    [BindSysEvent]
    public void onHeld(EventHeldTestData evt)
    {
        evt.answer = "system " + evt.value;
        // Only value 2 is held, so a single handler serves the tests of both ways.
        if (evt.value != 2)
            return;
        evt.wait();
        held = evt;
    }
}

public sealed class SystemEventTests : IDisposable
{
    private readonly RunningUI _ui = new();
    private readonly HeldTestSystem _system = new();
    private readonly List<string> _order = [];

    public SystemEventTests()
    {
        GameC.sys = new LogicSystemControl();
        GameC.sys.init();
        GameC.scene = new SceneControl();
        GameC.scene.init();
        // Connects the methods marked with BindSysEvent to the control; until then the system
        // hears nothing.
        SysEventBinder.bind(GameC.sys, _system, _system.addSysRegistersIndex);
        GameC.scene.addListener(20001, evt => _order.Add("scene"));
        GameC.fgui.addListener(20001, evt => _order.Add("screen: " + ((EventHeldTestData)evt).answer));
    }

    public void Dispose()
    {
        GameC.scene.dispose();
        GameC.sys.dispose();
        GameC.sys = null!;
        GameC.scene = null!;
        _ui.Dispose();
    }

    /// <summary>
    /// The event may have been used before, so the value is set each time.
    /// </summary>
    private static EventHeldTestData create(int value)
    {
        EventHeldTestData evt = EventHeldTestData.create();
        evt.value = value;
        return evt;
    }

    [Fact]
    public void AnEventReachesRulesSceneAndScreensThenItsSender()
    {
        create(1).dispatch(() => _order.Add("sender"));
        // The screen already reads the system's answer, which proves that the rules ran before it.
        Assert.Equal(["scene", "screen: system 1", "sender"], _order);
        Assert.Empty(_ui.log.errors);
    }

    [Fact]
    public void AHeldEventGoesOnOnlyAfterItsFinish()
    {
        EventHeldTestData evt = create(2);
        evt.dispatch(() => _order.Add("sender"));
        Assert.Empty(_order);

        // Held, it isn't in the pool: the next one is another.
        EventHeldTestData other = create(1);
        Assert.NotSame(evt, other);
        // The second event passes the first: a held event blocks only itself, not the stage.
        other.dispatch();
        Assert.Equal(["scene", "screen: system 1"], _order);
        _order.Clear();

        _system.held!.finish();
        Assert.Equal(["scene", "screen: system 2", "sender"], _order);
        // Finishing put the event back into the pool, and the one returned last is handed out
        // first.
        Assert.Same(evt, EventHeldTestData.create());
        Assert.Empty(_ui.log.errors);
    }

    [Fact]
    public void AFailingHandlerCostsTheOthersNothing()
    {
        // Throws in the first stage, beside the bound system. The later stages and the sender
        // still get their turn, and the log holds exactly one error.
        GameC.sys.addListener(20001, _ => throw new InvalidOperationException("on purpose"));
        create(1).dispatch(() => _order.Add("sender"));
        Assert.Equal(["scene", "screen: system 1", "sender"], _order);
        Assert.Contains("on purpose", Assert.Single(_ui.log.lines, line => line.level == SLogType.Error).tag);
    }

    [Fact]
    public void SendingCostsNoMemoryOnceThePoolIsWarm()
    {
        int handled = 0;
        foreach (BaseSystemEventControl stage in new BaseSystemEventControl[] { GameC.sys, GameC.scene, GameC.fgui })
            stage.addListener(20002, _ => handled++);
        // Lets the pool and whatever else is set up on first use allocate before the measuring
        // starts.
        for (int i = 0; i < 100; i++)
            EventPlainTestData.create().dispatch();
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 1000; i++)
            EventPlainTestData.create().dispatch();
        // Counts this thread only, which is enough because dispatch runs the listeners on the
        // caller's thread.
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // 100 events to warm up and 1000 measured, each heard by three stages: 1100 * 3.
        Assert.Equal(3300, handled);
    }
}
