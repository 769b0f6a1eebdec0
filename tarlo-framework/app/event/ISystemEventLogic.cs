namespace TarloEngine;

/// <summary>An object that handles system events: a game system, a scene, or a screen.</summary>
public interface ISystemEventLogic
{
    /// <summary>Puts the handlers marked with <see cref="BindSysEventAttribute"/>; written by the generator.</summary>
    void onAttributeBindEvent(SMap<int, Action<BaseSystemEvt>> registers);

    /// <summary>Puts further handlers by event id. They win over marked ones.</summary>
    void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers);
}
