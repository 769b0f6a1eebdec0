namespace TarloEngine;

/// <summary>Numbers by number; an absent key counts as 0.</summary>
public class IntIntMap : NumberMap<int, int, IntKey>
{
    public IntIntMap() { }
    public IntIntMap(int capacity) : base(capacity) { }

    public IntIntMap clone() => copyTo(new IntIntMap());
}
