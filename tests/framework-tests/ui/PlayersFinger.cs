using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Tests;

/// <summary>A finger that comes in through the window, as a player's does; <see cref="Hand"/> is a scripted one.</summary>
public static class PlayersFinger
{
    /// <summary>A quick tap: a frame down, a frame up.</summary>
    public static void tap(this HeadlessMachine host, float x, float y)
    {
        host.press(x, y);
        host.release();
    }

    public static void press(this HeadlessMachine host, float x, float y)
    {
        host.machine.input.movePointer(new Vector2(x, Stage.height - y));
        host.machine.input.pressButton();
        host.frame();
    }

    public static void release(this HeadlessMachine host)
    {
        host.machine.input.releaseButton();
        host.frame();
    }

    /// <summary>Two quick taps on one place.</summary>
    public static void tapTwice(this HeadlessMachine host, string path)
    {
        UIObject target = Hand.find(path);
        Vector2 middle = target.localToRoot(new Vector2(target.width / 2, target.height / 2));
        host.tap(middle.x, middle.y);
        host.run(100);
        host.tap(middle.x, middle.y);
    }
}
