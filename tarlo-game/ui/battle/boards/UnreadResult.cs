using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A result that a tap closes. It comes while the player may still be tapping skills or the way out, so the first taps don't count.</summary>
internal sealed class UnreadResult
{
    private const int _lookTime = 800;

    /// <summary>From now on the back key and a tap beside the board may close it, too.</summary>
    public bool isSeen { get; private set; }

    /// <param name="close">What a tap on the board itself does, if anything.</param>
    public UnreadResult(Component board, Action? close = null)
    {
        TimeDriver.instance.setTimeOut(() => isSeen = true, _lookTime);
        if (close == null)
            return;
        board.setClick(_ =>
        {
            if (isSeen)
                close();
        });
    }
}
