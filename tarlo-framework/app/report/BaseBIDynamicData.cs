namespace TarloEngine;

/// <summary>An analytics record.</summary>
/// <param name="logKey">What it tells about.</param>
public abstract class BaseBIDynamicData(string logKey) : BaseDynamicData(0)
{
    public string logKey { get; } = logKey;

    /// <summary>The address that reports it, or null.</summary>
    public abstract string? getUrl();

    /// <summary>Fills the values that the platform's services get.</summary>
    public abstract void onSetParams(Dictionary<string, string> dictionary);

    public virtual void sendAndDispose()
    {
        BIControl.send(this, null, null);
        dispose();
    }
}
