/*
 * Follows a scene from opening to leaving, with the logics and events that belong to it.
 * DiaryLogic writes its calls into a static list, FailingLogic throws in each frame, and
 * HoldingScene stops an event until the test finishes it. SceneTests sets up the controls in
 * GameC, and its helper enter opens a scene and plays the part of the machine that reports it
 * loaded. Tests then compare the diary, the order of calls or the logged errors.
 */
using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>Writes down what happens to it.</summary>
public partial class DiaryLogic : BaseSceneLogic
{
    /// <summary>
    /// Static, because the scene creates the logic itself and the test has no reference to it. It
    /// must be cleared before each test.
    /// </summary>
    public static readonly List<string> diary = [];

    public override void onSceneLoad() => diary.Add("load");
    public override void init() => diary.Add("init");
    public override void onFrame(int delay) => diary.Add("frame");
    public override void onSecond() => diary.Add("second");
    public override void preRemove() => diary.Add("leaving");

    public override void dispose()
    {
        // Noted after the base class has finished, so "gone" also tells that its dispose didn't
        // throw.
        base.dispose();
        diary.Add("gone");
    }

    [BindSysEvent]
    public void onPlain(EventPlainTestData evt) => diary.Add("event " + evt.value);
}

public class FailingLogic : BaseSceneLogic
{
    public override void onFrame(int delay) => throw new InvalidOperationException("on purpose");
}

/// <summary>Holds the scene's stage of an event until it is told to go on.</summary>
public partial class HoldingScene : BaseScene
{
    public EventHeldTestData? held;
    /// <summary>
    /// The number that addLogic returns is what removeLogic needs later.
    /// </summary>
    public int diaryLogic;

    public override void registLogics() => diaryLogic = addLogic<DiaryLogic>();

    [BindSysEvent]
    public void onHeld(EventHeldTestData evt)
    {
        // Has to be called before the handler returns, or the event goes on to the next stage by
        // itself.
        evt.wait();
        held = evt;
    }
}

public sealed class SceneTests : IDisposable
{
    private readonly RunningUI _ui = new();
    private readonly SceneControl _control = new();

    public SceneTests()
    {
        DiaryLogic.diary.Clear();
        GameC.sys = new LogicSystemControl();
        GameC.sys.init();
        GameC.scene = _control;
        GameC.factory = new GameFactoryControl();
        _control.init();
    }

    public void Dispose()
    {
        // The controls are disposed while GameC still points to them; only then are the fields
        // cleared.
        _control.dispose();
        GameC.sys.dispose();
        (GameC.sys, GameC.scene, GameC.factory) = (null!, null!, null!);
        _ui.Dispose();
    }

    private HoldingScene enter(string name = "scenes/meadow.scene")
    {
        var scene = new HoldingScene();
        // Opening only asks for the scene. The load of another one must not initialise it; only a
        // load under its own use name does.
        _control.openSceneWithDefine(scene, new SceneDefine { sceneName = name });
        Machine.current.scene.load("another");
        Assert.False(scene.isInit());
        Machine.current.scene.load(scene.getSceneUseName()!);
        return scene;
    }

    [Fact]
    public void ASceneIsEnteredOnceTheMachineHasLoadedItAndIsLeftForTheNext()
    {
        HoldingScene scene = enter();
        Assert.Equal("meadow", scene.getSceneUseName());
        EventPlainTestData evt = EventPlainTestData.create();
        evt.value = 7;
        evt.dispatch();

        // The use name is the last part without folder and ending, so this is "meadow" again and
        // the open scene stays.
        _control.openSceneByDefine(new SceneDefine { sceneName = "other/meadow" });
        Assert.Same(scene, _control.getScene());

        _control.openSceneByDefine(new SceneDefine { sceneName = "hill" });
        // The old scene is left as soon as the next is opened, without waiting for the machine to
        // load "hill".
        Assert.Equal(["load", "init", "event 7", "leaving", "gone"], DiaryLogic.diary);
        EventPlainTestData.create().dispatch();
        // Still five entries: the logic that was removed no longer hears events.
        Assert.Equal(5, DiaryLogic.diary.Count);
        Assert.Empty(_ui.log.errors);
    }

    private sealed class BrokenScene : BaseScene
    {
        public override void registLogics() => throw new InvalidOperationException("on purpose");
    }

    [Fact]
    public void ASceneThatFailsDoesntBarTheNext()
    {
        _control.openSceneWithDefine(new BrokenScene(), new SceneDefine { sceneName = "broken" });
        // The exception is logged and doesn't reach the caller, and the control can still open
        // another scene.
        Assert.Single(_ui.log.errors);
        Assert.True(enter().isInit());
    }

    [Fact]
    public void AHeldEventReachesTheScreensWhenTheSceneLetsItGo()
    {
        HoldingScene scene = enter();
        var order = new List<string>();
        GameC.fgui.addListener(20001, _ => order.Add("screen"));
        // Nothing is called yet, neither screen nor sender, because the scene's stage comes first
        // and holds the event.
        EventHeldTestData.create().dispatch(() => order.Add("sender"));
        Assert.Empty(order);
        scene.held!.finish();
        Assert.Equal(["screen", "sender"], order);
    }

    [Fact]
    public void SecondsAreCountedWhileTheSceneIsNotPaused()
    {
        HoldingScene scene = enter();
        scene.addLogic<FailingLogic>();
        DiaryLogic.diary.Clear();
        scene.pause(true);
        // A paused scene neither runs its logics nor counts the time: these 5000 would otherwise
        // be five seconds.
        scene.onFrame(5000);
        scene.pause(false);
        foreach (int delay in new[] { 500, 500, 400 })
            scene.onFrame(delay);
        // 500 + 500 reach 1000, so "second" follows the second frame; the remaining 400 aren't
        // enough for another.
        Assert.Equal(["frame", "frame", "second", "frame"], DiaryLogic.diary);
        // One error for each frame that wasn't paused. The failing logic keeps being called and
        // doesn't stop the others.
        Assert.Equal(3, _ui.log.errors.Count(text => text.Contains("on purpose")));
    }

    [Fact]
    public void ALogicCanBeTakenOutAndOnlyOnce()
    {
        HoldingScene scene = enter();
        DiaryLogic.diary.Clear();
        scene.removeLogic(scene.diaryLogic);
        Assert.Equal(["leaving", "gone"], DiaryLogic.diary);
        // The number is no longer in use: this logs one error and calls the logic no more.
        scene.removeLogic(scene.diaryLogic);
        Assert.Single(_ui.log.errors);
    }
}
