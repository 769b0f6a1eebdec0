namespace TarloEngine;

/// <summary>One concern of a scene, driven by it. A disabled one is left out of everything.</summary>
public abstract class BaseSceneLogic : BaseEventScene
{
    public bool enabled = true;

    protected BaseScene _scene = null!;

    public void setScene(BaseScene scene) => _scene = scene;

    public virtual void onSceneLoad() { }
    public virtual void onFixedUpdate() { }
    public virtual void onSecond() { }
    public virtual void preRemove() { }

    /// <summary>The scene goes.</summary>
    internal void leave()
    {
        if (enabled)
            dispose();
        else
            unbind();
        enabled = true;
    }
}
