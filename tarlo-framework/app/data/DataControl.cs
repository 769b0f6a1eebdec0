namespace TarloEngine;

/// <summary>Passing state that several parts of the game share: one record of each type, and records by serial number.</summary>
public class DataControl
{
    private readonly LongObjectMap<BaseDynamicData> _shareDataDict = new(100);
    private readonly IntObjectMap<Func<BaseDynamicData>> _dataCreateDict = new(100);
    private readonly LongObjectMap<BaseDynamicData> _serialDataDict = new(200);

    public virtual void init() => onRegistDataCreator();

    /// <summary>The game registers its record types here.</summary>
    protected virtual void onRegistDataCreator() { }

    public void registData(int type, Func<BaseDynamicData> creator) => _dataCreateDict.put(type, creator);

    /// <summary>The one shared record of a type.</summary>
    public T? getShareData<T>(int type) where T : BaseDynamicData
    {
        if (_shareDataDict.get(type) is { } kept)
            return kept as T;
        if (create(type) is not { } data)
            return null;
        _shareDataDict.put(type, data);
        return data as T;
    }

    /// <summary>Sets the shared record of a type back to its defaults.</summary>
    public void clearShareData(int type) => _shareDataDict.get(type)?.reset();

    /// <summary>The record kept under a serial number. With 0 a new one is made, which tells its number.</summary>
    public T? getSerialData<T>(int type, long serialId) where T : BaseDynamicData
    {
        if (_serialDataDict.get(serialId) is { } kept)
            return kept as T;
        if (create(type) is not { } data)
            return null;
        _serialDataDict.put(serialId == 0 ? data.serialID : serialId, data);
        return data as T;
    }

    public void clearSerialData(long serialId)
    {
        if (_serialDataDict.get(serialId) is not { } data)
            return;
        data.dispose();
        _serialDataDict.remove(serialId);
    }

    public virtual void dispose()
    {
        foreach (BaseDynamicData data in _shareDataDict)
            data.dispose();
        _shareDataDict.clear();
        _dataCreateDict.clear();
        foreach (BaseDynamicData data in _serialDataDict)
            data.dispose();
        _serialDataDict.clear();
    }

    private BaseDynamicData? create(int type)
    {
        BaseDynamicData? data = _dataCreateDict.get(type)?.Invoke();
        if (data == null)
            Ctrl.errorLog("[DataControl] 指定数据key未注册或不存在");
        return data;
    }
}
