using Tarlo.Layout;

namespace Tarlo.Packer.Ui;

/// <summary>All packages of a <c>content/ui/</c> folder as their files describe them, before they are packed.</summary>
public sealed class LayoutSet(string folder)
{
    public readonly string folder = folder;
    public readonly List<PackageLayout> packages = new();
    public readonly List<ComponentFile> files = new();
    public readonly List<LayoutError> errors = new();

    private readonly Dictionary<string, (PackageLayout package, ItemLayout item)> _byAddress = new();

    /// <summary>Reads a folder with one sub-folder for each package. Paths in errors begin as <paramref name="folder"/> does.</summary>
    public static LayoutSet read(string folder)
    {
        var set = new LayoutSet(folder);
        foreach (string sub in Directory.GetDirectories(folder).OrderBy(d => d, StringComparer.Ordinal))
        {
            string description = Path.Combine(sub, "package.xml");
            if (!File.Exists(description))
            {
                set.errors.Add(new LayoutError(description, 1, 1, "a UI package needs a package.xml with its id"));
                continue;
            }
            PackageLayout package = LayoutReader.readPackage(File.ReadAllText(description), description, set.errors);
            set.packages.Add(package);
            List<ComponentFile> read = Directory.GetFiles(sub, "*.xml").Where(path => path != description).OrderBy(path => path, StringComparer.Ordinal)
                .Select(path => LayoutReader.readComponent(File.ReadAllText(path), path, set.errors)).ToList();
            foreach (ComponentFile file in read.Select(file => file.withModel(name => read.Find(other => other.layout.name == name))))
            {
                if (file.layout.like != "")
                    set.errors.Add(new LayoutError(file.path, 1, 1, "the package has no component \"" + file.layout.like + "\" with a layout of its own"));
                set.files.Add(file);
                set.add(package, itemOf(file.layout), file.path);
            }
        }
        return set;
    }

    /// <summary>Adds an item to a package; a second one with its id or name is a mistake.</summary>
    public void add(PackageLayout package, ItemLayout item, string path)
    {
        if (package.items.Any(i => i.id == item.id))
            errors.Add(new LayoutError(path, 1, 1, "the package \"" + package.name + "\" already has an item with the id \"" + item.id + "\""));
        string address = "ui://" + package.name + "/" + item.name;
        if (_byAddress.ContainsKey(address))
            errors.Add(new LayoutError(path, 1, 1, "the package \"" + package.name + "\" already has an item named \"" + item.name + "\""));
        else
            _byAddress.Add(address, (package, item));
        package.items.Add(item);
    }

    /// <summary>The item behind "ui://Package/Item"; null when there is none.</summary>
    public ItemLayout? find(string address, out PackageLayout? package)
    {
        bool isThere = _byAddress.TryGetValue(address, out var found);
        package = found.package;
        return isThere ? found.item : null;
    }

    /// <summary>All items of a kind as "Package/Item".</summary>
    public IEnumerable<string> namesOf(ItemKind kind) => _byAddress.Values.Where(found => found.item.kind == kind).Select(found => found.package.name + "/" + found.item.name);

    private static ItemLayout itemOf(ComponentLayout component) => new()
    {
        kind = ItemKind.Component,
        id = component.id,
        name = component.name,
        width = component.width,
        height = component.height,
        component = component,
    };
}
