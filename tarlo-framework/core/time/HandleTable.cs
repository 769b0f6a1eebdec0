namespace TarloEngine;

/// <summary>
/// Registrations by handle that are run in passes. A pass goes over a copy: whatever is added meanwhile waits for the
/// next pass, and whatever is removed meanwhile is skipped, so that no callback fires on something already closed.
/// </summary>
internal sealed class HandleTable<T> where T : class
{
    private readonly Dictionary<int, T> _items = [];
    private readonly List<KeyValuePair<int, T>> _pass = [];

    public void add(int handle, T item) => _items.Add(handle, item);

    public T? get(int handle) => _items.GetValueOrDefault(handle);

    public bool remove(int handle) => _items.Remove(handle);

    /// <summary>Begins a pass and answers how many entries it has.</summary>
    public int beginPass()
    {
        _pass.Clear();
        if (_items.Count > 0)
            foreach (KeyValuePair<int, T> item in _items)
                _pass.Add(item);
        return _pass.Count;
    }

    /// <summary>The entry at an index of the pass, or null if it has been removed since the pass began.</summary>
    public T? at(int index) => get(_pass[index].Key);
}
