namespace TarloEngine;

/// <summary>Base of every table row.</summary>
public abstract class BaseConfig : BaseData
{
    /// <summary>Derives what a row needs from its own fields.</summary>
    protected virtual void afterReadConfig() { }

    /// <summary>Refreshes what depends on the language and on other rows.</summary>
    protected virtual void generateRefresh() { }

    public void refresh() => generateRefresh();

    protected override void afterRead() => afterReadConfig();
}
