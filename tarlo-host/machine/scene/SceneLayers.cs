namespace Tarlo.Host;

/// <summary>Names and numbers of the layers that objects lie on.</summary>
public static class SceneLayers
{
    private static readonly string[] _names = ["Default", "UI", "Water", "Terrain", "Navmesh", "Collider", "Unit", "Hero", "Effect", "Building"];

    /// <summary>−1 when there is no such layer.</summary>
    public static int numberOf(string name) => Array.IndexOf(_names, name);

    public static string nameOf(int number) => number >= 0 && number < _names.Length ? _names[number] : "";
}
