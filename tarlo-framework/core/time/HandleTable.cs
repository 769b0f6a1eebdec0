namespace TarloEngine;

/// <summary>
/// Registrations by handle that are run in passes. A pass goes over a copy: whatever is added meanwhile waits for the
/// next pass, and whatever is removed meanwhile is skipped, so that no callback fires on something already closed.
/// </summary>
internal sealed class HandleTable<T> where T : class
{
    private readonly IntObjectMap<T> _items = new();
    // The copy: handles, and beside them the items. It serves again as long as nothing comes or goes.
    private readonly IntList _pass = new();
    private readonly SList<T> _passItems = new();
    private bool _changed;
    private bool _removed;

    public void add(int handle, T item)
    {
        _items.put(handle, item);
        _changed = true;
    }

    public T? get(int handle) => _items.get(handle);

    public void remove(int handle)
    {
        if (_items.remove(handle) != null)
            _changed = _removed = true;
    }

    /// <summary>Begins a pass and answers how many entries it has.</summary>
    public int beginPass()
    {
        if (!_changed)
            return _pass.size();
        _changed = _removed = false;
        _pass.clear();
        _passItems.clear();
        foreach (IntObjectMap<T>.Entry entry in _items.entrySet())
        {
            _pass.add(entry.key);
            _passItems.add(entry.value);
        }
        return _pass.size();
    }

    /// <summary>The entry at an index of the pass, or null if it has been removed since the pass began.</summary>
    public T? at(int index) => _removed ? _items.get(_pass.justGet(index)) : _passItems.justGet(index);
}
