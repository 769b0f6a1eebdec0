namespace TarloEngine;

/// <summary>The one callback of a list load.</summary>
internal sealed class LoadInfoObj : PoolObject
{
    public int index;
    /// <summary>Requests that it waits for.</summary>
    public int max;
    public int num;
    public Action? complete;

    public override void clear() => complete = null;
}
