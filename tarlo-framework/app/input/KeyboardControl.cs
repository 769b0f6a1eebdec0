using Tarlo.Host;

namespace TarloEngine;

/// <summary>Hands key presses to the game: the back key goes one step back, and listeners hear of all.</summary>
public class KeyboardControl : SBaseEventRegister<KeyCode>
{
    public const int KeyDown = 1;
    public const int KeyUp = 2;

    public virtual void init() { }

    public void onSKey(KeyCode code, bool down)
    {
        onKey(code, down);
        dispatch(down ? KeyDown : KeyUp, code);
    }

    protected virtual void onKey(KeyCode code, bool down)
    {
        if (code == KeyCode.Escape && !down)
            escDown();
    }

    protected virtual bool escDown() => false;
}
