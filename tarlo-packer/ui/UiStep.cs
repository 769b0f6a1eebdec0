using Tarlo.Layout;
using Tarlo.Packer.Ui;

namespace Tarlo.Packer;

/// <summary>UI packages from their layouts.</summary>
public sealed class UiStep : IPackStep
{
    public IEnumerable<PackOutput> plan(ContentTree content, List<Problem> problems)
    {
        var result = UiPacker.pack(Path.Combine(content.content, "ui"), package =>
            content.pictures.Value.ofPackage(package).Select(itemOf).Concat(soundsOf(content, package)));
        foreach (var error in result.errors)
            problems.Add(new Problem(content.nameOf(error.file), error.line, error.message));
        return result.files.Select(file => PackOutput.of(file.path, "package " + Path.GetFileName(file.path).Replace("_fui.bytes", ""), file.bytes));
    }

    /// <summary>A package's name as its folder of layouts spells it; folders of pictures are in lower case.</summary>
    public static string packageName(ContentTree content, string folder)
    {
        string ui = Path.Combine(content.content, "ui");
        return Directory.Exists(ui)
            ? Directory.GetDirectories(ui).Select(path => Path.GetFileName(path)!).FirstOrDefault(name => name.Equals(folder, StringComparison.OrdinalIgnoreCase)) ?? folder
            : folder;
    }

    public static ItemLayout itemOf(Picture picture) => new()
    {
        kind = ItemKind.Picture,
        name = picture.name,
        file = picture.name + ".png",
        width = picture.width,
        height = picture.height,
        gridLeft = picture.nine?[0] ?? 0,
        gridTop = picture.nine?[1] ?? 0,
        gridRight = picture.nine?[2] ?? 0,
        gridBottom = picture.nine?[3] ?? 0,
    };

    private static IEnumerable<ItemLayout> soundsOf(ContentTree content, string package) => SoundStep.ofPackage(content, package).Select(path => new ItemLayout
    {
        kind = ItemKind.Sound,
        name = Path.GetFileNameWithoutExtension(path),
        file = Path.GetFileNameWithoutExtension(path) + ".mp3",
    });
}
