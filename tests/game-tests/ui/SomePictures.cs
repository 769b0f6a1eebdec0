using System.Xml.Linq;
using Tarlo.Layout;

namespace Tarlo.GameTests.Ui;

/// <summary>The names and sizes of the drawn pictures, without drawing them.</summary>
internal static class SomePictures
{
    public static IEnumerable<ItemLayout> of(string package)
    {
        string folder = Path.Combine(AppContext.BaseDirectory, "content", "art", package.ToLowerInvariant());
        if (!Directory.Exists(folder))
            yield break;
        var seen = new HashSet<string>();
        foreach (string file in Directory.GetFiles(folder, "*.svg"))
            foreach (XElement symbol in XDocument.Load(file).Descendants().Where(e => e.Name.LocalName == "symbol"))
                if (seen.Add(symbol.Attribute("id")!.Value))
                    yield return new ItemLayout { kind = ItemKind.Picture, name = symbol.Attribute("id")!.Value, file = symbol.Attribute("id")!.Value + ".png", width = 10, height = 10 };
    }
}
