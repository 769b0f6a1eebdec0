namespace TarloEngine;

/// <summary>A file to be read: a bundle, or a resource that lies in none.</summary>
internal sealed class LoadPackObj : PoolObject
{
    public int id;
    public readonly SList<LoadOneObj> objs = new();
    public int priority;
    /// <summary>What must be read before it.</summary>
    public readonly HashSet<LoadPackObj> depends = [];
    /// <summary>What waits for it.</summary>
    public readonly HashSet<LoadPackObj> beDepends = [];
    /// <summary>The slot that reads it.</summary>
    public int index = -1;

    public override void clear()
    {
        index = -1;
        objs.clear();
        depends.Clear();
        beDepends.Clear();
    }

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
