namespace TarloEngine;

/// <summary>Binds an object's handlers to a stage of the system events.</summary>
public static class SysEventBinder
{
    private static readonly SMap<int, Action<BaseSystemEvt>> _registers = new(20);

    /// <summary>Adds the object's handlers and tells for each the event's id and the index by which it is removed.</summary>
    public static void bind(BaseSystemEventControl stage, ISystemEventLogic owner, Action<int, int> onBound)
    {
        // What an owner left that threw here isn't the next one's.
        _registers.clear();
        owner.onAttributeBindEvent(_registers);
        owner.onGetSysRegisters(_registers);
        foreach (SMap<int, Action<BaseSystemEvt>>.Entry entry in _registers.entrySet())
            onBound(entry.key, stage.addListener(entry.key, entry.value));
        _registers.clear();
    }
}
