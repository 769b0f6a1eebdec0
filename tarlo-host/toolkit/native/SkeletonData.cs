using System.Text;
using Tarlo.Host;
using Tarlo.Toolkit;

namespace Tarlo.Native;

/// <summary>
/// What a skeleton can do: its animations with their lengths in milliseconds, and its skins. Its figure is a package's
/// component: its transitions are the animations, the pages of its controller "skin" the skins.
/// </summary>
public sealed record SkeletonData(IReadOnlyDictionary<string, int> animations, IReadOnlyList<string> skins, string figure = "")
{
    /// <summary>Null when there is no such component in a loaded package.</summary>
    public static SkeletonData? of(string url)
    {
        if (UIPackage.getItemByUrl(url)?.layout.component == null || UIFactory.create(url) is not { } figure)
            return null;
        var data = new SkeletonData(figure.transitions.ToDictionary(t => t.name, t => t.length), figure.getController("skin")?.pages ?? [], url);
        figure.Dispose();
        return data;
    }

    /// <summary>A skeleton's file holds the address of its component.</summary>
    public static SkeletonData? read(DataAsset file) => of(Encoding.UTF8.GetString(file.bytes).Trim());
}
