namespace TarloEngine;

/// <summary>Fractions by number; an absent key counts as 0.</summary>
public class IntFloatMap : NumberMap<int, float, IntKey>
{
    public IntFloatMap() { }
    public IntFloatMap(int capacity) : base(capacity) { }
}
