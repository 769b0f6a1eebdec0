namespace Tarlo.Packer;

/// <summary>
/// Sounds and music. The game asks for them as "….mp3" by old habit; what lies behind the names is Ogg Vorbis.
/// Those of buttons belong to the package that all screens have loaded.
/// </summary>
public sealed class SoundStep : IPackStep
{
    private const string _buttonPackage = "Common";
    private const string _buttonPrefix = "ui_";

    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems) => content.files("sound", "*.ogg").SelectMany(path =>
    {
        string name = Path.GetFileNameWithoutExtension(path);
        byte[] bytes = File.ReadAllBytes(path);
        var output = PackOutput.of($"sound/{name}.mp3", "sounds", bytes);
        return name.StartsWith(_buttonPrefix, StringComparison.Ordinal)
            ? new[] { output, PackOutput.of($"automatic_fgui_sound/{_buttonPackage}_{name}.mp3", "sounds", bytes) }
            : [output];
    });

    public static IEnumerable<string> ofPackage(ContentTree content, string package) =>
        package == _buttonPackage ? content.files("sound", _buttonPrefix + "*.ogg") : [];
}
