namespace TarloGame;

/// <summary>What the sizes of places are called, by <see cref="GAdventurePlaceSizeConfig.key"/>.</summary>
internal static class PlaceSizes
{
    public static readonly string[] names = ["", "小型", "中型", "大型"];
}
