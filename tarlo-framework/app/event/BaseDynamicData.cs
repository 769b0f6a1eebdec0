namespace TarloEngine;

/// <summary>A pooled record with a type; each use of it has a serial number of its own.</summary>
public abstract class BaseDynamicData(int type) : BaseSerialData, IDynamicDataPoolObj
{
    /// <summary>The record's type; for an event, the event's id.</summary>
    public readonly int dataType = type;

    /// <summary>Leaves the record as it must lie in the pool.</summary>
    public virtual void onRecycle() => resetSerialID();

    /// <summary>Sets the record's fields to their defaults for its next use.</summary>
    public virtual void onUse() { }

    public void reset()
    {
        onRecycle();
        onUse();
    }

    /// <summary>Ends this use. Classes with a pool go back to it.</summary>
    public virtual void dispose() => onRecycle();
}
