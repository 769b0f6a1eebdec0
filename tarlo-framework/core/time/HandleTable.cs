namespace TarloEngine;

/// <summary>
/// Registrations by handle that are run in passes. A pass goes over a copy: whatever is added meanwhile waits for the
/// next pass, and whatever is removed meanwhile is skipped, so that no callback fires on something already closed.
/// </summary>
internal sealed class HandleTable<T> where T : class
{
    private readonly IntObjectMap<T> _items = new();
    private readonly IntList _pass = new();

    public void add(int handle, T item) => _items.put(handle, item);

    public T? get(int handle) => _items.get(handle);

    public void remove(int handle) => _items.remove(handle);

    /// <summary>Begins a pass and answers how many entries it has.</summary>
    public int beginPass()
    {
        _pass.clear();
        if (!_items.isEmpty())
            foreach (IntObjectMap<T>.Entry entry in _items.entrySet())
                _pass.add(entry.key);
        return _pass.size();
    }

    /// <summary>The entry at an index of the pass, or null if it has been removed since the pass began.</summary>
    public T? at(int index) => _items.get(_pass.justGet(index));
}
