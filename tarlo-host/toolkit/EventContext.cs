namespace Tarlo.Toolkit;

/// <summary>What a handler gets to know about an event, and what it can ask for.</summary>
public sealed class EventContext
{
    private UIObject? _capturer;

    /// <summary>The object whose handler runs.</summary>
    public UIObject? sender { get; internal set; }

    /// <summary>The object that the event began at.</summary>
    public UIObject? initiator { get; internal set; }

    /// <summary>The list cell that was clicked, or the target of a link.</summary>
    public object? data { get; internal set; }

    /// <summary>The finger in root coordinates.</summary>
    public float x { get; internal set; }

    public float y { get; internal set; }

    /// <summary>Which finger it is; the mouse is 0.</summary>
    public int touchId { get; internal set; }

    /// <summary>At a touch's end: nobody lifted the finger, the window lost it.</summary>
    public bool isCancelled { get; internal set; }

    internal bool isStopped { get; private set; }

    /// <summary>From a touch's begin: gives the sender all further moves and exactly one end, wherever the finger goes.</summary>
    public void captureTouch() => _capturer = sender;

    /// <summary>The parents don't get the event.</summary>
    public void stopPropagation() => isStopped = true;

    internal UIObject? takeCapturer()
    {
        UIObject? captor = _capturer;
        _capturer = null;
        return captor;
    }
}
