namespace Tarlo.Host;

/// <summary>Names and numbers of the layers that objects lie on.</summary>
public static class SceneLayers
{
    private static readonly string[] _names = ["Default", "UI", "Water", "Terrain", "Navmesh", "Collider", "Unit", "Hero", "Effect", "Building"];

    /// <summary>In the order in which effects are drawn, whatever their place in the tree.</summary>
    private static readonly string[] _sortingNames = ["backEffect", "Default", "preEffect"];

    private const int _defaultOrder = 1;

    public static int sortingCount => _sortingNames.Length;

    /// <summary>An unknown name counts as "Default".</summary>
    public static int sortingOrderOf(string name) => Array.IndexOf(_sortingNames, name) is >= 0 and var order ? order : _defaultOrder;

    /// <summary>−1 when there is no such layer.</summary>
    public static int numberOf(string name) => Array.IndexOf(_names, name);

    public static string nameOf(int number) => number >= 0 && number < _names.Length ? _names[number] : "";
}
