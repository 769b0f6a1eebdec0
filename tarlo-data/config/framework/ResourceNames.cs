namespace TarloData;

/// <summary>Resource ids of the assets that rows name.</summary>
public static class ResourceNames
{
    private const string _uiAddress = "ui://";

    /// <summary>Finds the id of a resource's name.</summary>
    public static Func<string, int> find = _ => -1;

    /// <summary>−1 for no name. Pictures of UI packages are found by their address and have no id.</summary>
    public static int idOf(string name) =>
        string.IsNullOrEmpty(name) || name.StartsWith(_uiAddress, StringComparison.Ordinal) ? -1 : find(name);
}
