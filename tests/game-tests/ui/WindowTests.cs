using Tarlo.Packer.Ui;
using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The shared windows, played through a finger.</summary>
public sealed class WindowTests : IDisposable
{
    private readonly RunningUI _ui = new(new GFGUIControl());

    public WindowTests()
    {
        TarloSetting.needError = false;
        foreach (var (path, bytes) in UiPacker.pack(Path.Combine(AppContext.BaseDirectory, "content", "ui"), SomePictures.of).files)
            _ui.ship(path, bytes);
    }

    public void Dispose() => _ui.Dispose();

    private static int ask(List<string> log, string name) =>
        BoardMessageBoxLogic.show(name, "", "", "", () => log.Add(name + " yes"), () => log.Add(name + " no"));

    [Fact]
    public void AnAnswerClosesAllMessageBoxesAndRunsItsOwnActionOnce()
    {
        var log = new List<string>();
        ask(log, "A");
        ask(log, "B");
        _ui.run(400);
        Host.Vector2 confirm = Hand.find("confirmBtn").localToRoot(new Host.Vector2(50, 50));
        for (int i = 0; i < 2; i++)
        {
            Stage.touchBegin(0, confirm.x, confirm.y);
            Stage.touchEnd(0, confirm.x, confirm.y);
        }
        _ui.run(50);
        Assert.Equal(["B yes"], log);
        Assert.False(Hand.sees("confirmBtn"));
    }

    [Fact]
    public void TheBackKeyAndATapBesideChooseTheHarmlessAnswerOfTheTopBox()
    {
        var log = new List<string>();
        ask(log, "A");
        ask(log, "B");
        _ui.run(400);
        GameC.fgui.doBack();
        Stage.touchBegin(0, 10, 10);
        Stage.touchEnd(0, 10, 10);
        Assert.Equal(["B no", "A no"], log);
    }

    /// <summary>What must be answered can't be put away: the back key answers for the one on top, a button for all.</summary>
    [Fact]
    public void ASystemMessageIsAnsweredInEveryWay()
    {
        var log = new List<string>();
        foreach (string name in (string[])["A", "B", "C"])
            SystemMessageLogic.show(name, "", "", "", () => log.Add(name), null);
        _ui.run(400);
        GameC.fgui.doBack();
        Assert.Equal(["C"], log);
        _ui.run(400);
        Hand.tap("SystemMessage/confirmBtn");
        _ui.run(400);
        Assert.Equal(["C", "B"], log);
        Assert.False(Hand.sees("SystemMessage"));
    }

    [Fact]
    public void TheDoorShutsTakesNoSecondSwitchAndOpensAgain()
    {
        int switches = 0, below = 0;
        BoardMessageBoxLogic.show("x", "", "", "", () => below++, null);
        _ui.run(400);
        Action<bool>? finish = null;
        GFGUIUtils.showWithTransform(done =>
        {
            switches++;
            finish = done;
        });
        Hand.tap("confirmBtn");
        GameC.fgui.doBack();
        Assert.Equal((0, 0), (switches, below));
        _ui.run(1000);
        Hand.tap("confirmBtn");
        GameC.fgui.doBack();
        Assert.Equal((1, 0), (switches, below));
        finish!(true);
        _ui.run(1000);
        Assert.False(Hand.sees("seal"));
        Hand.tap("confirmBtn");
        Assert.Equal((1, 1), (switches, below));
    }

    /// <param name="answersFirst">The fault comes after the new screen stands.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void TheDoorOpensWhenTheSwitchBehindItFails(bool answersFirst)
    {
        GFGUIUtils.showWithTransform(done =>
        {
            if (answersFirst)
                done(true);
            throw new InvalidOperationException("behind the door");
        });
        _ui.run(2000);
        Assert.False(Hand.sees("SystemTransformScene"));
        Assert.Contains(_ui.log.errors, e => e.Contains("behind the door"));
    }

    [Fact]
    public void AScreenThatCantBeOpenedBehindTheDoorLeavesTheOldOneWorking()
    {
        int taps = 0;
        BoardMessageBoxLogic.show("x", "", "", "", () => taps++, null);
        _ui.run(400);
        _ui.ship(FGUIResLoader.getResName("Broken"), [1, 2, 3]);
        int counted = FGUIResLoader.getRefCount("Common");
        GFGUIUtils.showWithTransform(done => GameC.fgui.addView(new BrokenLogic(), null, done));
        _ui.run(2000);
        Assert.Contains(_ui.log.errors, e => e.Contains("Broken"));
        Assert.Equal((counted, 0), (FGUIResLoader.getRefCount("Common"), FGUIResLoader.getRefCount("Broken")));
        Hand.tap("confirmBtn");
        Assert.Equal(1, taps);
    }

    private sealed class BrokenLogic() : BaseLogic("BrokenLogic", "none")
    {
        public override string getModelName() => "Broken";
        public override string getModelUUID() => "ui://brokenbroken";
        public override int getViewType() => EnumViewType.UI;
        public override string getPackageName() => "Broken";
    }

    [Fact]
    public void ADraftOrAnUnknownVariantIsRefusedWithOneAnswer()
    {
        var answers = new List<bool>();
        Assert.Equal(-1, BoardMessageBoxLogic.show("big", null, answers.Add));
        Assert.Equal("[BoardMessageBox] 不存在 子模块 big", Assert.Single(_ui.log.errors));
        Assert.Null(ItemRedPoint.create("Style1"));
        Assert.Equal([false], answers);
    }
}
