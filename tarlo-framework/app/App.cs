namespace TarloEngine;

/// <summary>Base of the launcher application and of the game application.</summary>
public abstract class App
{
    public void start()
    {
        preInit();
        makeControls();
        onStart();
    }

    public void startForEditor()
    {
        preInit();
        makeControls();
        onStartForEditor();
    }

    protected virtual void preInit() { }

    /// <summary>Creates the services; none may be initialised here.</summary>
    protected virtual void makeControls() { }

    protected virtual void onStart() { }
    protected virtual void onStartForEditor() { }

    public virtual void exit()
    {
        if (TarloSetting.isEditor)
            onExitForEditor();
        else
            onExit();
    }

    protected virtual void onExit() { }
    protected virtual void onExitForEditor() { }
}
