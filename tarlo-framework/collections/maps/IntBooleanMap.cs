namespace TarloEngine;

/// <summary>Switches by number; an absent key counts as off.</summary>
public class IntBooleanMap : ValueTable<int, bool, IntKey>
{
    public IntBooleanMap() { }
    public IntBooleanMap(int capacity) : base(capacity) { }
}
