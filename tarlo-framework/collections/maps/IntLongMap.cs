namespace TarloEngine;

/// <summary>64-bit numbers by number; an absent key counts as 0.</summary>
public class IntLongMap : NumberMap<int, long, IntKey>
{
    public IntLongMap() { }
    public IntLongMap(int capacity) : base(capacity) { }
}
