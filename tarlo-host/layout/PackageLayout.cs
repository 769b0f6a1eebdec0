namespace Tarlo.Layout;

public enum ItemKind { Component, Picture, Sound }

/// <summary>The contents of one UI package.</summary>
public sealed class PackageLayout
{
    public string name = "";
    /// <summary>The eight characters that begin the address of each of its items: "ui://" + id + item id.</summary>
    public string id = "";
    /// <summary>The names of the packages that its components use, in order of first use.</summary>
    public List<string> dependencies = new();
    public List<ItemLayout> items = new();
    /// <summary>Pictures of other packages that it brings along itself ("Package/picture"); empty once packed.</summary>
    public List<string> pictures = new();
}

/// <summary>One thing in a package.</summary>
public sealed class ItemLayout
{
    public ItemKind kind;
    public string id = "";
    public string name = "";
    /// <summary>The file beside the package, with its extension; empty for a component.</summary>
    public string file = "";
    /// <summary>Other packages and tables may use it.</summary>
    public bool exported = true;
    /// <summary>The size in design units.</summary>
    public float width, height;
    /// <summary>A picture's nine-grid: the insets that keep their size. All 0 is none.</summary>
    public float gridLeft, gridTop, gridRight, gridBottom;
    /// <summary>A picture that repeats instead of stretching.</summary>
    public bool tile;

    private ComponentLayout? _component;
    private Func<ComponentLayout>? _read;

    /// <summary>A component's description; a packed one is read when it is first needed.</summary>
    public ComponentLayout? component
    {
        get
        {
            if (_component == null && _read != null)
            {
                _component = _read();
                _read = null;
            }
            return _component;
        }
        set => _component = value;
    }

    /// <summary>Puts off reading the component until somebody asks for it.</summary>
    public void readLater(Func<ComponentLayout> read) => _read = read;

    public void describe(IFields f)
    {
        f.choice("kind", ref kind);
        f.text("id", ref id);
        f.text("name", ref name);
        f.text("file", ref file);
        f.flag("exported", ref exported);
        f.pair("size", ref width, ref height);
        f.rect("grid", ref gridLeft, ref gridTop, ref gridRight, ref gridBottom);
        f.flag("tile", ref tile);
    }
}
