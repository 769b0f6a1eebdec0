namespace TarloEngine;

/// <summary>A growing list of numbers.</summary>
public class IntList : PrimitiveList<int>
{
    public IntList() { }
    public IntList(int capacity) : base(capacity) { }
}
