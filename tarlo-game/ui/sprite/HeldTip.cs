using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A tip stands while a finger rests on its thing. After a mere tap it stays to be read, and the next tap, wherever it is, only closes it.</summary>
internal static class HeldTip
{
    private const int _tap = 300;
    private const float _edge = 8;

    /// <summary>Runs as long as the touch may still be a tap.</summary>
    private static int _tapTimer;

    public static void press(Action show)
    {
        stopTimer();
        _tapTimer = TimeDriver.instance.setTimeOut(static () => _tapTimer = 0, _tap);
        show();
    }

    public static void release(Action close)
    {
        if (_tapTimer == 0)
            close();
        else
            Stage.catchNextTouch(close);
        stopTimer();
    }

    /// <summary>A tip has gone, by a tap or with its screen: taps are taps again.</summary>
    public static void closed() => Stage.catchNextTouch(null);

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
}
