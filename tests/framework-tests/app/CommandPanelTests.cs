/*
 * Drives the developer's command panel through simulated input on a machine without a window. The
 * constructor builds the framework, the panel, one greeting command and a keyboard control that
 * notes what the game hears. The helpers press, type and touch feed the input and run frames,
 * since input takes effect only when a frame runs. Tests then look at the panel's state, its
 * printed text and _heard. CommonSetting, MainC and GameC are static, so the order of setup
 * matters and Dispose puts part of it back.
 */
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloEngine.Native;

namespace Tarlo.Tests;

/// <summary>The command panel as a developer uses it: with keys and mouse.</summary>
public sealed class CommandPanelTests : IDisposable
{
    private readonly RunningFramework _framework = new();
    private readonly List<string> _heard = [];
    private readonly GMCommandUI _panel;

    public CommandPanelTests()
    {
        StageDriver.attach(host.machine);
        host.machine.scene.loadStartScene();
        // Has to be set before nativeUI.init: without it no panel is made, and getGMCommandUI
        // gives null.
        CommonSetting.useDebug = true;
        MainC.nativeUI = new GameNatureUIControl();
        MainC.nativeUI.init();
        _panel = MainC.nativeUI.getGMCommandUI()!;
        GameC.clientGm = new ClientGMControl();
        GameC.clientGm.init();
        GameC.clientGm.registOne((_, texts) => GameC.clientGm.showGMInfo("你好，" + texts[0]), "问好", "问好");
        // Listener and escDown write into the same list, so it shows both what was heard and in
        // which order.
        GameC.keyboard = new Keys(_heard);
        GameC.keyboard.addListener(KeyEventType.KeyDown, key => _heard.Add(key.ToString()));
        GameC.keyboard.init();
        host.frame();
    }

    private HeadlessMachine host => _framework.host;

    public void Dispose()
    {
        CommonSetting.useDebug = false;
        MainC.nativeUI = null!;
        _framework.Dispose();
    }

    private void press(KeyCode key)
    {
        // Press and release each get a frame of their own, so the key is seen going down and
        // coming up.
        host.machine.input.pressKey(key);
        host.frame();
        host.machine.input.releaseKey(key);
        host.frame();
    }

    private void type(string text)
    {
        foreach (char character in text)
            host.machine.input.type(character);
        host.frame();
    }

    /// <summary>
    /// Each call is one frame of a gesture: two calls in a row with isDown true make a drag, and
    /// false ends it.
    /// </summary>
    private void touch(float x, float y, bool isDown)
    {
        host.machine.input.movePointer(new Vector2(x, y));
        if (isDown)
            host.machine.input.pressButton();
        else
            host.machine.input.releaseButton();
        host.frame();
    }

    [Fact]
    public void ALineIsTypedAnsweredAndFoundAgainAndTheGameHearsNothing()
    {
        press(KeyCode.BackQuote);
        Assert.True(_panel.isShow());
        // Drops what was heard while the panel opened, so only keys pressed with it open count.
        _heard.Clear();
        type("问好 精灵");
        // A pressed key isn't a typed character: it adds nothing to the line, and with the panel
        // open the game doesn't hear it.
        press(KeyCode.A);
        press(KeyCode.Return);
        Assert.Equal("你好，精灵\n问好 精灵 执行成功\n", _panel.printed);
        type("x");
        // Up replaces the unfinished "x" with the last line sent.
        press(KeyCode.Up);
        Assert.Equal("问好 精灵", UIControl.getUIContainer()!.find("gmCommandUI/cmdInput")!.get<Tarlo.Native.InputField>()!.text);
        // With the panel open, Escape reaches the listeners but not escDown, and the panel stays
        // open until BackQuote closes it. Once it is closed, Escape reaches both again.
        press(KeyCode.Escape);
        press(KeyCode.BackQuote);
        Assert.False(_panel.isShow());
        Assert.Equal(["Escape"], _heard);
        press(KeyCode.A);
        press(KeyCode.Escape);
        Assert.Equal(["Escape", "A", "Escape", "one step back"], _heard);
    }

    [Fact]
    public void OldLinesArePulledIntoSight()
    {
        _panel.show();
        // Enough lines to overflow the panel, so there is something to scroll.
        for (int i = 0; i < 60; i++)
            _panel.onPrint("第" + i + "行");
        host.frame();
        RectTransform lines = UIControl.getUIContainer()!.find("gmCommandUI/helpTip/txt")!.get<RectTransform>()!;
        float newest = lines.anchoredPosition.y;
        touch(300, 1000, true);
        // The text follows the finger, 100 down. Moving up to 1100 would carry it 100 past the
        // newest line, but it stops there.
        touch(300, 900, true);
        Assert.Equal(newest - 100, lines.anchoredPosition.y, 1);
        touch(300, 1100, true);
        touch(300, 1100, false);
        Assert.Equal(newest, lines.anchoredPosition.y);
    }

    private sealed class Keys(List<string> heard) : KeyboardControl
    {
        /// <summary>
        /// Stands in for the game's step back and only notes that it was asked for.
        /// </summary>
        protected override bool escDown()
        {
            heard.Add("one step back");
            return true;
        }
    }

    [Fact]
    public void AFingerFromCornerToCornerOpensItAndItsButtonClosesIt()
    {
        // Two gestures that must not open it: one begins in the right corner but ends too early,
        // the other ends near the far corner but also began there.
        touch(10, 10, true);
        touch(400, 400, false);
        touch(700, 1300, true);
        touch(700, 1300, false);
        Assert.False(_panel.isShow());
        touch(10, 10, true);
        touch(740, 1320, false);
        Assert.True(_panel.isShow());
        // Read only after the panel has opened, so the touch lands where the button really is.
        Vector2 close = UIControl.getUIContainer()!.find("gmCommandUI/cancelBt")!.get<RectTransform>()!.worldPosition;
        touch(close.x, close.y, true);
        touch(close.x, close.y, false);
        Assert.False(_panel.isShow());
    }

    [Fact]
    public void AReleaseHasNone()
    {
        // Switched off again before a new control is initialised, since the constructor had turned
        // it on.
        CommonSetting.useDebug = false;
        var control = new GameNatureUIControl();
        control.init();
        Assert.Null(control.getGMCommandUI());
    }
}
