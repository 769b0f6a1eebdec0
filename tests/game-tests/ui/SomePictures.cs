using Tarlo.Layout;
using Tarlo.Packer;

namespace Tarlo.Tests;

/// <summary>The names and sizes of the drawn pictures, without drawing them, and the sound that a layout names.</summary>
internal static class SomePictures
{
    private static readonly Lazy<PictureStock> _stock = new(() => PictureStock.read(Path.Combine(AppContext.BaseDirectory, "content", "art"), AppContext.BaseDirectory));

    public static IEnumerable<ItemLayout> of(string package) => _stock.Value.ofPackage(package).Select(UiStep.itemOf)
        .Concat(package == "Common" ? [new ItemLayout { kind = ItemKind.Sound, name = "ui_back", file = "ui_back.mp3" }] : []);
}
