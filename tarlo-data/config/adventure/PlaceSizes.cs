namespace TarloData;

/// <summary>What the sizes of places are called, by <see cref="GAdventurePlaceSizeConfig.key"/>.</summary>
public static class PlaceSizes
{
    private static readonly string[] _names = ["", "小", "中", "大"];

    public static string nameOf(int size) => size < _names.Length ? _names[size] : "";
}
