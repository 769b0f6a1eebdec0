using Tarlo.Layout;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>The order in which a view lives. Every screen leans on it.</summary>
public sealed class ViewLifeTests : IDisposable
{
    private static readonly List<string> _log = [];

    private readonly RunningUI _ui = new();

    public ViewLifeTests() => _log.Clear();

    public void Dispose() => _ui.Dispose();

    private class TestItem : BaseModel
    {
        public TestItem() : base("none") => FGUIViews.join(this, new TestItemLogic());

        public override void ConstructFromXML(ComponentLayout xml)
        {
            base.ConstructFromXML(xml);
            FGUIViews.show((ItemLogic)logic!, name);
        }

        public override void Dispose()
        {
            FGUIViews.part((ItemLogic?)logic);
            base.Dispose();
        }
    }

    private class TestItemLogic() : ItemLogic("TestItem")
    {
        public override void onShow() => _log.Add(name + " onShow");
        public override void onParseFromParent() => _log.Add(name + " onParseFromParent");
        public override void onDispose() => _log.Add(name + " onDispose");
        public override void onUpdate(int delay) => updates.Add(name);
    }

    private static readonly List<string> updates = [];

    private class TestLogic(string name, string package, string component, int layer = EnumViewType.UI) : BaseLogic(name, "none")
    {
        public Action? showing, loading;

        public override string getModelName() => component;
        public override string getModelUUID() => "ui://" + package.ToLowerInvariant().PadRight(8, '0')[..8] + component.ToLowerInvariant();
        public override int getViewType() => layer;
        public override string getPackageName() => package;

        public override void onCreate() => _log.Add(name + " onCreate");

        public override void onLoadStart()
        {
            _log.Add(name + " onLoadStart");
            loading?.Invoke();
        }

        public override void onLoadEnd() => _log.Add(name + " onLoadEnd");

        public override void onShow()
        {
            _log.Add(name + " onShow");
            showing?.Invoke();
        }

        public override void onEnable() => _log.Add(name + " onEnable");
        public override void onEnterStart() => _log.Add(name + " onEnterStart");
        public override void onEnterEnd() => _log.Add(name + " onEnterEnd");
        public override void onExitStart() => _log.Add(name + " onExitStart");
        public override void onExitEnd() => _log.Add(name + " onExitEnd");
        public override void onDisable() => _log.Add(name + " onDisable");

        public override void onDispose() => _log.Add(name + " onDispose");

        public override void onUpdate(int delay) => updates.Add(name);
    }

    private void ship()
    {
        _ui.pack("Main", ["Parts"],
            ("Screen", "<component size='750,1334'><view name='one' of='Item'/><view name='child' of='Parts/Child' at='20,0'/><view name='two' of='Item' at='40,0'/>"
                + "<transition name='enter'><track child='one' of='alpha' keys='0:0 100:1'/></transition>"
                + "<transition name='exit'><track child='one' of='alpha' keys='0:1 100:0'/></transition></component>"),
            ("Board", "<component size='400,300'><graph name='ok' at='0,0,100,100'/></component>"),
            ("Item", "<component size='10,10'/>"));
        _ui.pack("Parts", [], ("Child", "<component size='10,10'/>"));
        FGUIViews.regist("ui://main0000screen", () => new BaseModel());
        FGUIViews.regist("ui://main0000board", () => new BaseModel());
        FGUIViews.regist("ui://parts000child", () => new BaseModel());
        FGUIViews.regist("ui://main0000item", () => new TestItem());
    }

    private (TestLogic view, int id, List<bool> answers) open(string component = "Screen", int layer = EnumViewType.UI, Action<TestLogic>? prepare = null)
    {
        var view = new TestLogic("view", "Main", component, layer);
        prepare?.Invoke(view);
        var answers = new List<bool>();
        int id = GameC.fgui.addView(view, null, isShown =>
        {
            answers.Add(isShown);
            _log.Add("showOver " + isShown);
        });
        _log.Add("returned");
        return (view, id, answers);
    }

    private static (int main, int parts) counts => (FGUIResLoader.getRefCount("Main"), FGUIResLoader.getRefCount("Parts"));

    [Fact]
    public void AViewWithAChildAndItemsLivesInThisOrder()
    {
        ship();
        var (view, id, _) = open(prepare: v => v.bindChild(new TestLogic("child", "Parts", "Child")));
        _ui.run(50);
        GameC.fgui.removeView(id, false);
        _ui.run(200);
        Assert.Equal(
        [
            "child onCreate", "view onCreate", "view onLoadStart", "child onLoadStart", "returned",
            "one onShow", "one onParseFromParent", "two onShow", "two onParseFromParent",
            "child onLoadEnd", "view onLoadEnd",
            "child onShow", "child onEnable", "child onEnterStart", "child onEnterEnd",
            "view onShow", "view onEnable", "view onEnterStart", "showOver True",
            "child onExitStart", "child onExitEnd", "view onExitStart", "view onExitEnd",
            "child onDisable", "child onDispose", "view onDisable", "view onDispose", "one onDispose", "two onDispose",
        ], _log);
        Assert.Equal((0, 0), counts);
        Assert.Null(UIPackage.find("Main"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AChildThatIsTakenOutHearsNothingMore(bool isAll)
    {
        ship();
        var child = new TestLogic("child", "Parts", "Child");
        var (view, id, _) = open(prepare: v => v.bindChild(child));
        _ui.run(50);
        if (isAll)
            view.removeAllChild(true);
        else
            view.removeChild(child.serialID);
        Assert.Contains("child onDispose", _log);
        _log.Clear();
        _ui.host.machine.setPaused(true);
        Assert.DoesNotContain("child onDisable", _log);
        GameC.fgui.removeView(id, true);
        Assert.Equal((0, 0), counts);
        Assert.DoesNotContain(_log, line => line.StartsWith("child"));
    }

    [Fact]
    public void PackagesAreCountedForEachWayAndGivenBackAsOften()
    {
        ship();
        var (_, one, _) = open();
        _ui.run(20);
        var (_, two, _) = open("Board", EnumViewType.Board);
        Assert.Equal((2, 2), counts);
        GameC.fgui.removeView(one, true);
        Assert.Equal((1, 1), counts);
        GameC.fgui.removeView(two, true);
        Assert.Equal((0, 0), counts);

        LoadControl.clearAllResource();
        var (third, id, answers) = open();
        GameC.fgui.removeView(id, false);
        Assert.Equal(EnumUIState.destroy, third.state);
        _ui.run(50);
        Assert.Equal((0, 0), counts);
        Assert.Equal([false], answers);
        Assert.Null(UIPackage.find("Parts"));
    }

    [Theory]
    [InlineData("missing")]
    [InlineData("damaged")]
    [InlineData("dependency")]
    [InlineData("other kind")]
    [InlineData("exception")]
    public void AViewThatCantBeOpenedAnswersOnceAndLeavesNothingBehind(string what)
    {
        if (what != "missing")
            ship();
        if (what == "damaged")
            _ui.ship(FGUIResLoader.getResName("Main"), [1, 2, 3]);
        if (what == "dependency")
            _ui.ship(FGUIResLoader.getResName("Parts"), [1, 2, 3]);
        if (what == "other kind")
            FGUIViews.regist("ui://main0000screen", () => new Button());
        TarloSetting.needError = false;
        var (_, id, answers) = open(prepare: v => v.showing = what == "exception" ? () => throw new InvalidOperationException("in onShow") : null);
        _ui.run(50);
        Assert.Equal([false], answers);
        Assert.Null(GameC.fgui.getView(id));
        Assert.Equal((0, 0), counts);
        Assert.DoesNotContain(Stage.root.children, layer => layer is Component { numChildren: > 0 });
        Assert.NotEmpty(_ui.log.errors);
    }

    [Fact]
    public void AViewMayBeClosedByItsOwnHandlersInAnyState()
    {
        ship();
        open(prepare: v => v.loading = () => v.dispose());
        var (_, _, answers) = open(prepare: v => v.showing = () => v.dispose(true));
        _ui.run(200);
        Assert.Equal([false], answers);
        Assert.Equal((0, 0), counts);
        Assert.Equal(2, _log.Count(l => l == "view onDispose"));
    }

    [Fact]
    public void AClosingViewTakesNoSecondTapAndStillSwallowsTheBackKey()
    {
        ship();
        var (below, _, _) = open("Board", EnumViewType.Board);
        _ui.run(400);
        int taps = 0;
        var (view, _, _) = open(prepare: v => v.showing = () =>
        {
            v.config.isBackDispose = true;
            v.model!.getChild("one")!.setClick(_ =>
            {
                taps++;
                v.dispose();
            });
        });
        below.config.isBackDispose = true;
        _ui.run(150);
        UIObject button = view.model!.getChild("one")!;
        GameC.fgui.removeView(below.serialID, true);
        Hand.tap(button);
        Hand.tap(button);
        Assert.Equal((1, EnumUIState.exiting), (taps, view.state));
        GameC.fgui.doBack();
        _ui.run(200);
        Assert.Equal(1, _log.Count(l => l == "view onExitStart"));
    }

    [Fact]
    public void ABoardPopsInOverTheMaskAndGoesWithBackMaskOrCode()
    {
        ship();
        var (board, _, _) = open("Board", EnumViewType.Board);
        _ui.run(48);
        Assert.True(board.model!.scaleX is > 0.8f and < 1 && board.model.alpha < 1);
        UIObject mask = board.model.parent!.getChildAt(0)!;
        Assert.Equal(StrategyHandle.MASK_NAME, mask.name);
        _ui.run(300);
        Assert.Equal((1f, 1f, 0.7f, 175f, 517f), (board.model.scaleX, board.model.alpha, mask.alpha, board.model.x, board.model.y));
        Assert.Contains("view onEnterEnd", _log);

        var (top, _, _) = open("Board", EnumViewType.Board);
        Assert.Equal((1, 0.7f), (mask.index, mask.alpha));
        Stage.touchBegin(0, 5, 5);
        Stage.touchEnd(0, 5, 5);
        Assert.Equal(EnumUIState.destroy, top.state);
        Assert.Equal(0, mask.index);
        GameC.fgui.doBack();
        Assert.Equal(EnumUIState.destroy, board.state);
        Assert.Null(mask.parent);
    }

    /// <summary>A quick second tap was meant for what lay there before. Scripted taps needn't wait, as above.</summary>
    [Fact]
    public void WhatHasJustOpenedTakesNoTapOfThePlayers()
    {
        ship();
        var (board, _, _) = open("Board", EnumViewType.Board);
        _ui.host.tap(5, 5);
        _ui.run(240);
        _ui.host.tap(5, 5);
        Assert.Equal(EnumUIState.idle, board.state);
        _ui.run(48);

        // Nor is it meant by a finger that was down before.
        _ui.host.press(5, 5);
        var (top, _, _) = open("Board", EnumViewType.Board);
        _ui.run(400);
        _ui.host.release();
        Assert.Equal((EnumUIState.idle, EnumUIState.idle), (top.state, board.state));
        _ui.host.tap(5, 5);
        Assert.Equal((EnumUIState.destroy, EnumUIState.idle), (top.state, board.state));

        // What is uncovered then has been seen before: only a second tap on the same place is held back.
        _ui.host.tap(5, 5);
        Assert.Equal(EnumUIState.idle, board.state);
        _ui.host.tap(700, 5);
        Assert.Equal(EnumUIState.destroy, board.state);
    }

    /// <summary>A package takes a few frames.</summary>
    [Fact]
    public void WhatABoardOnItsWayWillCoverTakesNoSecondTap()
    {
        ship();
        int taps = 0;
        var beneath = new Button();
        beneath.setSize(750, 1334);
        beneath.setClick(_ => taps++);
        Stage.root.addChildAt(beneath, 0);
        _ui.run(16);
        _ui.host.tap(5, 5);
        var (board, _, _) = open("Board", EnumViewType.Board);
        Assert.Null(board.model);
        _ui.host.tap(5, 5);
        Assert.Equal(1, taps);
    }

    [Fact]
    public void OneFailingUpdateDoesntStopTheOthers()
    {
        ship();
        updates.Clear();
        TarloSetting.needError = false;
        open("Board");
        _ui.run(64);
        Assert.Contains("view", updates);
        var failing = new FailingLogic();
        GameC.fgui.addView(failing, null, null);
        updates.Clear();
        open("Screen");
        _ui.run(64);
        Assert.Contains("one", updates);
        Assert.Contains("view", updates);
        Assert.Contains(_ui.log.errors, e => e.Contains("update fails"));
    }

    private sealed class FailingLogic() : TestLogic("failing", "Main", "Board")
    {
        public override void onUpdate(int delay) => throw new InvalidOperationException("update fails");
    }
}
