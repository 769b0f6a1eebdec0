using Tarlo.Host;

namespace TarloEngine;

/// <summary>Hands key presses to the game: the back key goes one step back, and listeners hear of all.</summary>
public class KeyboardControl : SBaseEventRegister<KeyCode>
{
    public virtual void init() => SKeyboardControl.keyFunc += onSKey;

    public void onSKey(KeyCode code, bool down)
    {
        onKey(code, down);
        dispatch(down ? KeyEventType.KeyDown : KeyEventType.KeyUp, code);
    }

    protected virtual void onKey(KeyCode code, bool down)
    {
        // The command panel and the launcher's lie in front: no step back beneath them.
        if (code == KeyCode.Escape && !down && !StartPanel.isSpeaking && MainC.nativeUI?.getGMCommandUI()?.isShow() != true)
            escDown();
    }

    protected virtual bool escDown()
    {
        GameC.fgui.doBack();
        return false;
    }

    public bool isKeyDown(KeyCode code) => SKeyboardControl.isKeyDown(code);
}
