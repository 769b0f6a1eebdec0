namespace TarloEngine;

/// <summary>Runs the programs of the guide beside the game. Without any it does nothing.</summary>
public class GuideControl
{
    private const int _group = 1;

    private GuideTriggerExecutor _executor = null!;

    public virtual void construct()
    {
        _executor = GameC.factory.createGuideTriggerExecutor();
        _executor.construct();
        TimeDriver.instance.setFrame(onFrame);
    }

    /// <summary>The tables and the programs are there.</summary>
    public virtual void init() => _executor.init(TriggerGroupType.Guide, _group);

    protected virtual void onFrame(int delay) => _executor.onFrame(delay);

    /// <summary>Tells the programs what has happened.</summary>
    public virtual void triggerEvent(int type) => _executor.triggerEvent(type);

    public virtual void triggerEvent(int type, object?[]? args) => _executor.triggerEvent(type, args);

    public virtual void dispose() => _executor.dispose();
}

/// <summary>Runs the guide's programs.</summary>
public class GuideTriggerExecutor : TriggerExecutor;
