namespace TarloEngine;

/// <summary>Hosts the tutorial's trigger programs. This game ships none.</summary>
public class GuideControl
{
    private GuideTriggerExecutor? _executor;

    public virtual void construct() => _executor = GameC.factory.createGuideTriggerExecutor();

    /// <summary>The tables are there.</summary>
    public virtual void init() { }

    /// <summary>Fires a trigger event.</summary>
    public virtual void triggerEvent(int type) => _executor?.triggerEvent(type);
}

/// <summary>Runs the tutorial's programs.</summary>
public class GuideTriggerExecutor
{
    public virtual void triggerEvent(int type) { }
}

/// <summary>What can start a program.</summary>
public static class TriggerEventType
{
    public const int OnGameStart = 132;
}
