namespace TarloEngine;

/// <summary>
/// A file to be read: a bundle, or a resource that lies in none. Never used again for another one, since the queues may still
/// hold it after it was called off.
/// </summary>
internal sealed class LoadPackObj(int id)
{
    public readonly int id = id;
    public readonly SList<LoadOneObj> objs = new();
    public int priority;
    /// <summary>What must be read before it.</summary>
    public readonly HashSet<LoadPackObj> depends = [];
    /// <summary>What waits for it.</summary>
    public readonly HashSet<LoadPackObj> beDepends = [];
    /// <summary>The slot that reads it.</summary>
    public int index = -1;

    /// <summary>Nothing waits for it any more.</summary>
    public void unlink()
    {
        foreach (LoadPackObj waiting in beDepends)
            waiting.depends.Remove(this);
        foreach (LoadPackObj needed in depends)
            needed.beDepends.Remove(this);
        beDepends.Clear();
        depends.Clear();
    }
}
