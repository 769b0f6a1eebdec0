namespace TarloEngine;

/// <summary>A list whose element type the caller doesn't know.</summary>
public interface ISList
{
    void Remove(object? value);

    /// <summary>Appends, and answers the first place of an equal element.</summary>
    int Add(object? value);

    object? this[int index] { get; set; }
    void forEach(Action<object?> consumer);
    int Count { get; }
}

/// <summary>A list whose class the caller doesn't know.</summary>
public interface ISList<V>
{
    void Remove(V value);

    /// <summary>Appends, and answers the first place of an equal element.</summary>
    int Add(V value);

    V this[int index] { get; set; }
    void forEach(Action<V> consumer);
    int Count { get; }
}
