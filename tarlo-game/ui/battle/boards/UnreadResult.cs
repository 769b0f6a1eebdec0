using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A result that any tap closes. It comes while the player may still be tapping skills, so the first taps don't count.</summary>
internal sealed class UnreadResult
{
    private const int _lookTime = 800;

    /// <summary>From now on the back key and a tap beside the board may close it, too.</summary>
    public bool isSeen { get; private set; }

    public UnreadResult(Component board, Action close)
    {
        TimeDriver.instance.setTimeOut(() => isSeen = true, _lookTime);
        board.setClick(_ =>
        {
            if (isSeen)
                close();
        });
    }
}
