namespace TarloEngine;

/// <summary>Runs one scene at a time. Second stage of every system event.</summary>
public class SceneControl : BaseSystemEventControl
{
    public virtual void onReloadConfig() { }
}
