using Tarlo.Host;

namespace Tarlo.Tests;

public class InputTests
{
    [Fact]
    public void a_click_between_two_frames_is_a_touch_that_began_and_ended()
    {
        using var host = new HeadlessMachine();
        var input = host.machine.input;
        var seen = new List<TouchPhase>();
        new SceneObject("a").add(new Watcher(() => seen.AddRange(input.touches.Select(touch => touch.phase))));
        input.movePointer(new Vector2(5, 6));
        input.pressButton();
        input.releaseButton();
        host.frame();
        Assert.Equal([TouchPhase.Began, TouchPhase.Ended], seen);

        seen.Clear();
        input.pressButton();
        host.frame();
        host.frame();
        input.movePointer(new Vector2(9, 9));
        host.frame();
        host.machine.setFocused(false);
        host.frame();
        host.frame();
        Assert.Equal([TouchPhase.Began, TouchPhase.Resting, TouchPhase.Moved, TouchPhase.Canceled], seen);
    }

    [Fact]
    public void a_key_is_pressed_for_one_frame_and_held_until_released()
    {
        using var host = new HeadlessMachine();
        var input = host.machine.input;
        var seen = new List<(bool, bool, bool)>();
        new SceneObject("a").add(new Watcher(() => seen.Add((input.isPressed(KeyCode.Escape), input.isHeld(KeyCode.Escape), input.isReleased(KeyCode.Escape)))));
        input.pressKey(KeyCode.Escape);
        host.frame();
        host.frame();
        input.releaseKey(KeyCode.Escape);
        host.frame();
        Assert.Equal([(true, true, false), (false, true, false), (false, false, true)], seen);
    }

    [Fact]
    public void a_shortcut_within_one_frame_keeps_what_was_held()
    {
        var input = new InputState();
        input.pressKey(KeyCode.LeftControl);
        input.pressKey(KeyCode.V);
        input.releaseKey(KeyCode.V);
        input.releaseKey(KeyCode.LeftControl);
        Assert.Equal(new TypedKey(KeyCode.V, true, false), input.typedKeys[^1]);
    }

    private sealed class Watcher(Action look) : SceneComponent
    {
        protected internal override void update() => look();
    }
}
