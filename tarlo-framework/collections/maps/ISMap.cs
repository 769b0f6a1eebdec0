namespace TarloEngine;

/// <summary>A map whose types the caller doesn't know.</summary>
public interface ISMap
{
    object? this[object key] { get; set; }
    void Add(object key, object? value);
    void Remove(object key);
    void forEachObject(Action<object, object?> consumer);
    int Count { get; }
    void clear();

    /// <summary>The map's own key slots if its keys are objects, else null.</summary>
    object[]? keys();
}

/// <summary>A map whose class the caller doesn't know.</summary>
public interface ISMap<K, V>
{
    V? this[K key] { get; set; }
    void Add(K key, V value);
    void forEach(Action<K, V> consumer);
    int Count { get; }
    void clear();
    K[] getKeys();
}
