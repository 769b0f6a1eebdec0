/*
 * Gathers the names of pictures, sounds and effects that have files, and checks the names in table
 * cells against them. The find methods return a message when the text itself can't be used, and
 * null when it is accepted. A well-formed name without a file is accepted too: it is reported as a
 * warning and joins the known names, so that only its first use is reported. The sets therefore
 * grow while tables are checked.
 */
using TarloData;
using TarloGame;

namespace Tarlo.Packer.Tables;

/// <summary>Where a table names something.</summary>
public readonly record struct Place(Table table, int line);

/// <summary>
/// The pictures, sounds and effects that tables name. One that has no file yet is listed as open, so that rows don't wait
/// for art: its picture is a placeholder, its sound is silence.
/// </summary>
public sealed class AssetNames(ContentTree content)
{
    private const string _uiAddress = "ui://";

    private readonly HashSet<string> _pictures = [.. content.pictures.Value.all.Select(picture => $"{UiStep.packageName(content, picture.package)}/{picture.name}")];
    /// <summary>
    /// Sound names match whatever their case; pictures and effects must match exactly.
    /// </summary>
    private readonly HashSet<string> _sounds = new(content.files("sound", "*.ogg").Select(path => $"sound/{Path.GetFileNameWithoutExtension(path)}.mp3"), StringComparer.OrdinalIgnoreCase);
    private readonly HashSet<string> _effects = [.. content.files("effects", "*.json").Select(path => "effects/" + Path.GetFileNameWithoutExtension(path))];

    /// <summary>
    /// Evaluated anew at each enumeration, against the set as it is then: a sound that a table has
    /// already opened isn't reported again, but its fast variant is asked for as well.
    /// </summary>
    public IEnumerable<Problem> missingSoundsOfCode =>
        BattleSounds.all.Concat(_sounds.Where(BattleSounds.hasFast).Select(BattleSounds.getFast)).Where(name => !_sounds.Contains(name)).Select(name => new Problem("content/sound", 1, $"open: the battle needs the sound \"{name}\"", isWarning: true));

    public string? findPictureFault(string text, PictureAttribute rule, Place place)
    {
        if (text == "")
            return "needs a picture";
        if (!rule.Bare && !text.StartsWith(_uiAddress, StringComparison.Ordinal))
            return $"\"{text}\" must be ui://Package/picture";
        string name = rule.Bare ? text : text[_uiAddress.Length..];
        if (name.Split('/') is not [var package, var picture])
            return $"\"{text}\" must be {(rule.Bare ? "" : _uiAddress)}Package/picture";
        if (rule.Package == "" ? package == PictureAttribute.COMMON : package != rule.Package)
            return rule.Package == "" ? $"\"{text}\" must lie in a package of its own" : $"\"{text}\" must lie in the package {rule.Package}, which is loaded by then";
        if (!_pictures.Contains(name))
        {
            // The hint is made before the name is added, so that it draws only on names known
            // earlier.
            open(place, $"no sheet has the picture \"{name}\" yet{Slip.hint(name, _pictures)}");
            _pictures.Add(name);
            content.pictures.Value.addPlaceholder(package.ToLowerInvariant(), picture, place.table.file, place.line);
        }
        return null;
    }

    public string? findSoundFault(string text, Place place) => findFile(text, _sounds, "sound", place);

    public string? findEffectFault(string text, Place place) => findFile(text, _effects, "effect", place);

    private static string? findFile(string text, HashSet<string> files, string kind, Place place)
    {
        if (text == "")
            return $"needs {(kind == "effect" ? "an" : "a")} {kind}";
        if (!files.Contains(text))
        {
            open(place, $"there is no {kind} \"{text}\" yet{Slip.hint(text, files)}");
            files.Add(text);
        }
        return null;
    }

    private static void open(Place place, string message) => place.table.report(place.line, "open: " + message, isWarning: true);
}
