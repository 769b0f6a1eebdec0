namespace Tarlo.Layout;

/// <summary>A component as it was read from its XML file, with what the file asks of others.</summary>
public sealed class ComponentFile
{
    public readonly string path;
    /// <summary>The name of the folder it lies in.</summary>
    public readonly string package;
    public readonly ComponentLayout layout;
    public readonly List<ItemUse> uses = new();

    public ComponentFile(string path) : this(path, new ComponentLayout()) { }

    private ComponentFile(string path, ComponentLayout layout)
    {
        this.path = path;
        this.layout = layout;
        string[] parts = path.Replace('\\', '/').Split('/');
        package = parts.Length > 1 ? parts[parts.Length - 2] : "";
        string file = parts[parts.Length - 1];
        layout.name = file.EndsWith(".xml", StringComparison.OrdinalIgnoreCase) ? file.Substring(0, file.Length - 4) : file;
    }

    /// <summary>This file, or when it is like another component of its package, one that holds that component's layout.</summary>
    public ComponentFile withModel(Func<string, ComponentFile?> find) =>
        layout.like != "" && find(layout.like) is { layout.like: "" } model ? new ComponentFile(path, model.layout.copy(layout.id)) : this;
}

/// <summary>A place in a file that names a package item, so that the packer can check it.</summary>
public sealed class ItemUse
{
    public LinkKind kind;
    /// <summary>"ui://Package/Item".</summary>
    public string address = "";
    /// <summary>The pages that the item's controllers must have, "controller:page controller:page".</summary>
    public string pages = "";
    /// <summary>The transition that the item must have, or empty.</summary>
    public string transition = "";
    public int line, column;
}
