namespace Battle;

/// <summary>Objects that are found by their serial ids. Unlike a map it keeps their order, and a battle's draws go by that.</summary>
public sealed class SerialMap<T> : SList<T> where T : BaseSerialData
{
    public T? getBySerialID(long serialID)
    {
        foreach (T one in this)
            if (one.serialID == serialID)
                return one;
        return null;
    }
}
