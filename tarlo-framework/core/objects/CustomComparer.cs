namespace TarloEngine;

/// <summary>A comparer that asks a function.</summary>
public class CustomComparer<V> : IComparer<V>
{
    private Comparison<V>? _value;

    public void setCompare(Comparison<V>? value) => _value = value;

    public int Compare(V? x, V? y) => _value!(x!, y!);
}
