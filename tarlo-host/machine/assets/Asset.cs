namespace Tarlo.Host;

/// <summary>Something loaded by name.</summary>
public abstract class Asset(string name)
{
    public string name { get; } = name;

    /// <summary>Its memory was given back; nothing may show or play it any more.</summary>
    public bool released { get; private set; }

    /// <summary>Gives the memory back. May come twice.</summary>
    public void release()
    {
        if (released)
            return;
        released = true;
        onRelease();
    }

    protected virtual void onRelease() { }
}
