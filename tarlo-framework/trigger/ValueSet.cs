namespace TarloEngine;

/// <summary>A value and its place.</summary>
public class ValueSet
{
    public int theValue;
    public int pos;
}
