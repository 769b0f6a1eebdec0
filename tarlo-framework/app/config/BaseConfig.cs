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

    // ---- rows in files of their own, kept in a cache once they were read ----

    /// <summary>The row if its file is loaded.</summary>
    protected static BaseConfig? toGetSync(int type, string name, int id, SMap<int, BaseConfig> rows) =>
        rows.get(id) ?? keep(rows, id, GameC.config.getSplitConfigSync(type, name, id.ToString()));

    /// <summary>Loads the row unless it is known; answers null when it can't be had.</summary>
    protected static void toLoadSplit(int type, string name, int id, SMap<int, BaseConfig> rows, Action<BaseConfig?> callback)
    {
        if (rows.get(id) is { } known)
            callback(known);
        else
            GameC.config.loadSplit(type, name, id.ToString(), row => callback(keep(rows, id, row)));
    }

    // That there is none isn't kept: its file may come later.
    private static BaseConfig? keep(SMap<int, BaseConfig> rows, int id, BaseConfig? row)
    {
        if (row != null)
            rows.put(id, row);
        return row;
    }

    protected static void toUnloadSplit(string name, int id) => GameC.config.unloadSplit(name, id.ToString());
}
