using System.Text.RegularExpressions;
using Tarlo.Packer.Shipping;
using Tarlo.Packer.Tables;
using TarloData;

namespace Tarlo.Packer.Checks;

/// <summary>
/// Pictures, sounds and effects that installed games ask for by name: an update brings neither tables nor programs, so theirs go on
/// naming them. What only layouts and effects name may change with these.
/// </summary>
public static partial class ReleasedAssets
{
    public static IEnumerable<Problem> findMissing(ContentTree content, Released released)
    {
        var present = list(content).Select(asset => asset.name).ToHashSet();
        return released.assets.Where(asset => !present.Contains(asset.Key))
            .Select(asset => new Problem("content/" + asset.Value, 1, $"installed games need \"{asset.Key}\", which is gone", isWarning: true));
    }

    public static void collect(ContentTree content, Released released)
    {
        var named = namesInTables(content).ToHashSet();
        // Code puts some names together: "ui://Common/sprite-frame-" + rarity.
        string[] beginnings = [.. content.programFiles.SelectMany(path => Name().Matches(File.ReadAllText(path))).Select(match => match.Groups[1].Value).Distinct()];
        foreach (var (name, folder) in list(content))
            if (named.Contains(name) || Array.Exists(beginnings, beginning => name.StartsWith(beginning, StringComparison.Ordinal)))
                released.assets[name] = folder;
    }

    private static IEnumerable<string> namesInTables(ContentTree content) =>
        from table in TableStep.read(content, [])
        from entry in table.rows
        from field in table.schema.fields
        from text in field.GetValue(entry.row) switch { string text => [text], string[] texts => texts, _ => Array.Empty<string>() }
        select text.Replace("ui://", "");

    /// <summary>All that are there, without "ui://", and the folders that hold their kind.</summary>
    private static IEnumerable<(string name, string folder)> list(ContentTree content)
    {
        foreach (Picture picture in content.pictures.Value.all.Where(picture => !picture.isPlaceholder))
            yield return ($"{UiStep.packageName(content, picture.package)}/{picture.name}", "art");
        foreach (string sound in content.files("sound", "*.ogg").Select(path => Path.GetFileNameWithoutExtension(path)))
            yield return ($"sound/{sound}.mp3", "sound");
        // Those of buttons are also asked for by their bare names.
        foreach (string sound in SoundStep.ofPackage(content, PictureAttribute.COMMON).Select(path => Path.GetFileNameWithoutExtension(path)))
            foreach (string name in new[] { sound, $"{PictureAttribute.COMMON}/{sound}" })
                yield return (name, "sound");
        foreach (string effect in content.files("effects", "*.json").Select(path => Path.GetFileNameWithoutExtension(path)))
            yield return ("effects/" + effect, "effects");
    }

    [GeneratedRegex("""
        "(?:ui://)?((?:[A-Za-z]+/|ui_)[\w.-]*)
        """)]
    private static partial Regex Name();
}
