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

    /// <summary>The row if its file is loaded. That there is none is kept too.</summary>
    protected static BaseConfig? toGetSync(int type, string name, int id, SMap<int, BaseConfig?> rows)
    {
        if (!rows.tryGetValue(id, out BaseConfig? row))
            rows.put(id, row = GameC.config.getSplitConfigSync(type, name, id.ToString()));
        return row;
    }

    protected static void toLoadSplit(int type, string name, int id, SMap<int, BaseConfig?> rows, Action<BaseConfig?> callback)
    {
        if (rows.tryGetValue(id, out BaseConfig? known))
            callback(known);
        else
            GameC.config.loadSplit(type, name, id.ToString(), row =>
            {
                rows.put(id, row);
                callback(row);
            });
    }

    protected static void toUnloadSplit(string name, int id) => GameC.config.unloadSplit(name, id.ToString());
}
