namespace Tarlo.Host;

/// <summary>Behaviour attached to a scene object. The machine calls these; each is guarded on its own.</summary>
public abstract class SceneComponent
{
    internal bool started;

    /// <summary>What it is attached to.</summary>
    public SceneObject owner { get; internal set; } = null!;

    public bool enabled { get; set; } = true;

    /// <summary>Before its first frame.</summary>
    protected internal virtual void start() { }

    protected internal virtual void update() { }
    protected internal virtual void fixedUpdate() { }
    protected internal virtual void onPause(bool paused) { }
    protected internal virtual void onFocus(bool focused) { }
    protected internal virtual void onQuit() { }
    protected internal virtual void onDestroy() { }

    /// <summary>Its object, or one above it, appeared or vanished.</summary>
    protected internal virtual void onActive(bool active) { }

    /// <summary>For a copy of the object. What a copy may not share with its model is made anew here.</summary>
    protected internal virtual SceneComponent copy()
    {
        var copy = (SceneComponent)MemberwiseClone();
        copy.started = false;
        copy.owner = null!;
        return copy;
    }

    /// <summary>The copy's object is complete: what pointed at objects beneath the model's points at their copies.</summary>
    protected internal virtual void relink(SceneObject model) { }
}
