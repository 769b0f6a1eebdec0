namespace TarloGame;

/// <summary>A tip stands while a finger rests on its thing. After a mere tap it stays long enough to be read.</summary>
internal static class HeldTip
{
    private const int _tap = 300, _reading = 2500;

    private static int _held, _closing;
    private static Action? _close;

    public static void press(Action show)
    {
        closeNow();
        _held = TimeDriver.instance.setTimeOut(static () => _held = 0, _tap);
        show();
    }

    public static void release(Action close)
    {
        _close = close;
        if (_held == 0)
        {
            closeNow();
            return;
        }
        TimeDriver.instance.clearTimeOut(_held);
        _held = 0;
        _closing = TimeDriver.instance.setTimeOut(closeNow, _reading);
    }

    private static void closeNow()
    {
        if (_closing != 0)
            TimeDriver.instance.clearTimeOut(_closing);
        _closing = 0;
        Action? close = _close;
        _close = null;
        close?.Invoke();
    }
}
