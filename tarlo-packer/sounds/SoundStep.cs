namespace Tarlo.Packer;

/// <summary>
/// Sounds and music. The game asks for them as "….mp3" by old habit; what lies behind the names is Ogg Vorbis.
/// Those in a folder belong to the UI package of its name, those of buttons to the one that all screens have loaded.
/// </summary>
public sealed class SoundStep : IPackStep
{
    private const string _folder = "sound", _buttonPackage = "Common", _buttonPrefix = "ui_";

    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems) => content.files(_folder, "*.ogg").SelectMany(path =>
    {
        string name = Path.GetFileNameWithoutExtension(path);
        byte[] bytes = File.ReadAllBytes(path);
        var output = PackOutput.of($"{_folder}/{name}.mp3", "sounds", bytes);
        return packageOf(path) is { } package
            ? new[] { output, PackOutput.of($"automatic_fgui_sound/{UiStep.packageName(content, package)}_{name}.mp3", "sounds", bytes) }
            : [output];
    });

    public static IEnumerable<string> ofPackage(ContentTree content, string package) =>
        content.files(_folder, "*.ogg").Where(path => package.Equals(packageOf(path), StringComparison.OrdinalIgnoreCase));

    private static string? packageOf(string path)
    {
        string folder = Path.GetFileName(Path.GetDirectoryName(path)!);
        return folder != _folder ? folder : Path.GetFileName(path).StartsWith(_buttonPrefix, StringComparison.Ordinal) ? _buttonPackage : null;
    }
}
