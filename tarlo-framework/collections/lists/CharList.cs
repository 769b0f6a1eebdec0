namespace TarloEngine;

/// <summary>A growing list of characters.</summary>
public class CharList : PrimitiveList<char>
{
    public CharList() { }
    public CharList(int capacity) : base(capacity) { }
}
