/*
 * Drives keys and the mouse button of the host's machine and checks what the keyboard and touch
 * controls report. The handlers write into _log, and input is seen when a frame runs, so each
 * press or release is followed by one.
 */
using Tarlo.Host;

namespace Tarlo.Tests;

public sealed class InputTests : IDisposable
{
    private readonly RunningFramework _framework = new();
    private readonly List<string> _log = [];

    public InputTests() => SKeyboardControl.keyFunc += (key, down) => _log.Add(key + (down ? " down" : " up"));

    public void Dispose() => _framework.Dispose();

    /// <summary>
    /// The keys change together before a single frame, so the order of reports within it is up to
    /// the control.
    /// </summary>
    private void press(params KeyCode[] keys)
    {
        foreach (KeyCode key in keys)
            _framework.host.machine.input.pressKey(key);
        _framework.host.frame();
    }

    private void release(params KeyCode[] keys)
    {
        foreach (KeyCode key in keys)
            _framework.host.machine.input.releaseKey(key);
        _framework.host.frame();
    }

    [Fact]
    public void LockedKeysOnlyReportTheirReleaseButEscapeAll()
    {
        // The lock holds back the report of A, not its state, so isKeyDown is true. Escape passes
        // the lock and is reported before A on release; Home shows up in neither step.
        SKeyboardControl.addKeyDisable();
        press(KeyCode.A, KeyCode.Escape, KeyCode.Home);
        Assert.True(SKeyboardControl.isKeyDown(KeyCode.A));
        SKeyboardControl.subKeyDisable();
        release(KeyCode.A, KeyCode.Escape, KeyCode.Home);
        STouchControl.setInputEnbaled(false);
        press(KeyCode.B);
        release(KeyCode.B);
        Assert.Equal(["Escape down", "Escape up", "A up", "B up"], _log);
    }

    [Fact]
    public void BothShiftsCount()
    {
        press(KeyCode.LeftShift, KeyCode.RightShift);
        release(KeyCode.LeftShift);
        // One shift is still held, so letting go of the other must not clear the state.
        Assert.True(SKeyboardControl.isShiftDown);
        release(KeyCode.RightShift);
        Assert.False(SKeyboardControl.isShiftDown);
    }

    [Fact]
    public void WithTouchInputOffAClickOnlyReportsItsRelease()
    {
        STouchControl.setMouseFunc(down => _log.Add("mouse " + down));
        STouchControl.touchOneFunc += down => _log.Add("one " + down);
        STouchControl.setInputEnbaled(false);
        _framework.host.machine.input.pressButton();
        _framework.host.frame();
        _framework.host.machine.input.releaseButton();
        _framework.host.frame();
        // The press leaves no entry, but the release reaches both handlers, the mouse function
        // first.
        Assert.Equal(["mouse False", "one False"], _log);
    }
}
