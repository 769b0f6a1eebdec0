namespace TarloEngine;

/// <summary>A part of a larger object, with a record of its own that is kept.</summary>
public abstract class BasePart
{
    protected BaseData? _data;

    public virtual void setData(BaseData? data) => _data = data;
    public BaseData? getData() => _data;

    /// <summary>A new record of this part's kind.</summary>
    protected virtual BaseData? createPartData() => null;

    /// <summary>Begins with a new record.</summary>
    public void newInitData()
    {
        BaseData? data = createPartData();
        data?.initDefault();
        setData(data);
    }

    /// <summary>A copy of the record as it is now.</summary>
    public BaseData? makePartData()
    {
        beforeMakeData();
        BaseData? made = createPartData();
        if (_data == null)
            Ctrl.errorLog("makePartData时,数据为空", made?.GetType().Name ?? "");
        else
            made?.copy(_data);
        return made;
    }

    public void checkNewAdd() { }

    public abstract void beforeMakeData();
    public abstract void construct();
    public abstract void init();
    public abstract void dispose();
    public abstract void onNewCreate();
    public abstract void afterReadData();

    public virtual void afterReadDataSecond() { }
    public virtual void beforeLogin() { }
    public virtual void onSecond(int delay) { }
    public virtual void onDaily() { }
    public virtual void onReloadConfig() { }
}
