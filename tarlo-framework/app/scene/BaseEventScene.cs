namespace TarloEngine;

/// <summary>What a scene and its logics share: a number of their own, and handlers in the second stage of the system events.</summary>
public class BaseEventScene : ISystemEventLogic
{
    private static int curSerialID;

    private readonly IntIntMap _eventKeyDict = new();

    public int serialID { get; } = ++curSerialID;

    /// <summary>Binds the handlers.</summary>
    public virtual void construct() =>
        SysEventBinder.bind(GameC.scene, this, (eventId, index) => _eventKeyDict.put(index, eventId));

    public virtual void init() { }

    public virtual void dispose() => unbind();

    public virtual void onFrame(int delay) { }

    public virtual void onAttributeBindEvent(SMap<int, Action<BaseSystemEvt>> registers) { }

    public virtual void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) =>
        Ctrl.print("[BaseEventScene.onGetSysRegisters] 子类没有实现事件接口");

    protected void unbind()
    {
        _eventKeyDict.forEach((index, eventId) => GameC.scene.removeListener(eventId, index));
        _eventKeyDict.clear();
    }
}
