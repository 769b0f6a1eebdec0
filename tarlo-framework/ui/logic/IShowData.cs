namespace TarloEngine;

/// <summary>What a view is opened with. Each view has a class of its own with its fields.</summary>
public class IShowData
{
    /// <summary>-1 until the view opens.</summary>
    public int serialID = -1;

    /// <summary>The view's layer; 0 until it opens.</summary>
    public int viewType;

    /// <summary>The data of child views by their names.</summary>
    public readonly SMap<string, IShowData> __childDataDict = new(5);
}
