namespace TarloEngine;

/// <summary>A set of 64-bit numbers.</summary>
public class LongSet : PrimitiveSet<long, LongKey>
{
    public LongSet() { }
    public LongSet(int capacity) : base(capacity) { }
}
