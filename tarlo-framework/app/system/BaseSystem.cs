/*
 * Keeps a system's save section and its map from event id to index; the hooks only log or do
 * nothing until overridden. LogicSystemControl first calls init with the section found by T's
 * class name, then binds events, then calls onInitSystem.
 */
namespace TarloEngine;

/// <summary>Base of a game system over its section T of the player's save.</summary>
public abstract class BaseSystem<T> : IBSystem, IConstraintSystem<T> where T : BaseSaveData
{
    private readonly IntIntMap _eventBindIndexMap = new();
    private T? _saveData;

    /// <summary>This system's section of the player's save.</summary>
    public T saveData => _saveData!;

    public void init(BaseSaveData? saveData)
    {
        // A null section passes this cast; one of another type throws.
        _saveData = (T?)saveData;
        log("系统初始化");
    }

    public BaseSaveData? getSaveSection(PlayerBaseSaveData? data) => SaveSections.get(data, typeof(T));

    public virtual void onRegist() => log("新用户处理回调");
    public virtual void onInitSystem() => log("系统初始化回调");
    public virtual void onStartUpdate() => log("系统开始更新回调");
    public virtual void onUpdate(int delay) { }
    public virtual void onAttributeBindEvent(SMap<int, Action<BaseSystemEvt>> registers) { }
    public virtual void onGetSysRegisters(SMap<int, Action<BaseSystemEvt>> registers) => log("注册系统监听事件回调");

    public void addSysRegistersIndex(int eventId, int index)
    {
        // Within one system an event id has one index; a second registration is reported.
        if (_eventBindIndexMap.contains(eventId))
            Ctrl.throwError("[错误] 同一个系统不该出现重复注册一个key到多个函数");
        _eventBindIndexMap.put(eventId, index);
    }

    public IntIntMap getSysRegisters() => _eventBindIndexMap;

    public virtual void onDispose()
    {
        // An override that skips this keeps the ids, and binding the same object again reports
        // duplicates.
        _eventBindIndexMap.clear();
        log("销毁系统回调");
    }

    private void log(string what) => Ctrl.print("[系统] " + GetType().Name + " - " + what);
}
