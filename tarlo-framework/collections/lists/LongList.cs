namespace TarloEngine;

/// <summary>A growing list of 64-bit numbers.</summary>
public class LongList : PrimitiveList<long>
{
    public LongList() { }
    public LongList(int capacity) : base(capacity) { }
}
