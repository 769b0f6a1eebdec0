using System.Xml.Linq;

namespace Tarlo.Tests;

/// <summary>A copy of the layouts in which every component has its parts in the opposite order, behind new ones.</summary>
public sealed class MovedLayouts : IDisposable
{
    public readonly string folder = Directory.CreateTempSubdirectory("moved").FullName;

    public MovedLayouts(string from)
    {
        foreach (string path in Directory.GetFiles(from, "*.xml", SearchOption.AllDirectories))
        {
            XElement file = XElement.Load(path);
            if (file.Name == "component" && file.HasElements)
                file.ReplaceNodes(new XElement("graph", new XAttribute("name", "added")), new XElement("controller", new XAttribute("name", "added"), new XAttribute("pages", "one")),
                    new XElement("transition", new XAttribute("name", "added")), file.Elements().Reverse());
            string copy = Path.Combine(folder, Path.GetRelativePath(from, path));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            file.Save(copy);
        }
    }

    public void Dispose() => Directory.Delete(folder, true);
}
