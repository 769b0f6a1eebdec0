using System.Numerics;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A tip stands while a finger rests on its thing. After a mere tap it stays to be read, and the next tap, wherever it is, only closes it.</summary>
internal static class HeldTip
{
    private const int _tap = 300;
    private const float _edge = 8;

    /// <summary>How far a finger may move within a tap.</summary>
    private const float _slack = 12;

    /// <summary>Runs as long as the touch may still be a tap.</summary>
    private static int _tapTimer;
    private static int _watch;
    private static Vector2 _start;

    public static void press(EventContext touch, Action show)
    {
        stopTimer();
        _start = new Vector2(touch.x, touch.y);
        _tapTimer = TimeDriver.instance.setTimeOut(static () => _tapTimer = 0, _tap);
        show();
    }

    public static void release(EventContext touch, Action close)
    {
        bool isTap = _tapTimer != 0 && !touch.isCancelled && Vector2.Distance(_start, new Vector2(touch.x, touch.y)) <= _slack;
        stopTimer();
        if (!isTap)
        {
            close();
            return;
        }
        Stage.catchNextTouch(close);
        // It explains something that may go before the player has tapped again.
        UIObject thing = touch.sender!;
        stopWatch();
        _watch = TimeDriver.instance.setFrame(_ =>
        {
            if (!thing.isOnStage)
                close();
        });
    }

    /// <summary>A tip has gone, by a tap or with its screen: taps are taps again.</summary>
    public static void closed()
    {
        stopWatch();
        Stage.catchNextTouch(null);
    }

    /// <summary>Moves a tip of that size back into the window, and its arrow the other way: it still points to its thing.</summary>
    public static void keepInside(UIObject tip, float width, float height, UIObject? arrow = null)
    {
        float x = Math.Clamp(tip.x, _edge, Stage.width - _edge - width);
        if (arrow != null)
            arrow.x += tip.x - x;
        tip.setXY(x, Math.Clamp(tip.y, _edge, Stage.height - _edge - height));
    }

    private static void stopTimer()
    {
        if (_tapTimer != 0)
            TimeDriver.instance.clearTimeOut(_tapTimer);
        _tapTimer = 0;
    }

    private static void stopWatch()
    {
        if (_watch != 0)
            TimeDriver.instance.clearFrame(_watch);
        _watch = 0;
    }
}
