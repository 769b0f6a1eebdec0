using System.Text.RegularExpressions;

namespace Tarlo.Packer.Shipping;

/// <summary>Decides which packed files lie together in a bundle.</summary>
public static partial class ShippingPlan
{
    private const string _ui = "bundles/ui.bundle";

    /// <summary>The files in their order; the same packed files always give the same plan.</summary>
    public static List<ShippedFile> make(IEnumerable<string> packed, Func<string, string> readText)
    {
        var files = packed.GroupBy(getFile).OrderBy(group => group.Key, StringComparer.Ordinal)
            .Select(group => new ShippedFile(group.Key, [.. group.Order(StringComparer.Ordinal)], [])).ToList();
        var names = files.Select(file => file.name).ToHashSet();
        foreach (ShippedFile file in files.Where(file => file.isBundle))
            file.needs.AddRange(file.members.Where(member => member.EndsWith(".prefab", StringComparison.Ordinal))
                .SelectMany(member => PictureAddress().Matches(readText(member)).Select(match => getPackageBundle(match.Groups[1].Value)))
                .Where(names.Contains).Distinct().Order(StringComparer.Ordinal));
        return files;
    }

    /// <summary>
    /// The start panel and the fonts stay files of their own: they must work when nothing else does. Descriptions of
    /// screens lie together, since they are never given back; pictures and sounds lie package by package.
    /// </summary>
    private static string getFile(string path)
    {
        string[] parts = path.Split('/');
        string name = parts[^1];
        if (parts.Length == 1 || parts[0] == "fonts" || name.StartsWith("Start_", StringComparison.Ordinal))
            return path;
        return parts[0] switch
        {
            "automatic_fgui" => _ui,
            "automatic_fgui_texture" => getPackageBundle(parts[1]),
            "automatic_fgui_sound" => getPackageBundle(name[..name.IndexOf('_')]),
            var folder => "bundles/" + folder + ".bundle",
        };
    }

    private static string getPackageBundle(string package) => "bundles/ui-" + package.ToLowerInvariant() + ".bundle";

    [GeneratedRegex("ui://([^/\"]+)/")]
    private static partial Regex PictureAddress();
}
