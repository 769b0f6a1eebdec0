using Tarlo.Layout;

namespace Tarlo.Generator.Views;

/// <summary>A view class with all its variants, ready for the templates.</summary>
internal sealed class ViewClass : IEquatable<ViewClass>
{
    public readonly string name;
    public readonly string package;
    public readonly ComponentKind kind;
    /// <summary>The layer of a screen; empty for an item.</summary>
    public readonly string layer;
    public readonly bool isDraft;
    public readonly List<ViewVariant> variants = new();
    /// <summary>The children that are screens themselves, in child order: field name, view class, variant.</summary>
    public readonly List<(string name, string view, string variant)> screens = new();

    public ViewClass(IReadOnlyList<ViewFile> files, string packageId, Func<string, ComponentLayout?> find)
    {
        ComponentLayout first = files[0].file.layout;
        name = files[0].view;
        package = files[0].file.package;
        kind = first.kind;
        layer = first.layer;
        isDraft = files.All(f => f.file.layout.draft == "true");
        foreach (ViewFile file in files)
            variants.Add(new ViewVariant(file.variant, "ui://" + packageId + file.file.layout.id, ViewField.of(file.file.layout, find)));
        foreach (ViewLayout child in first.children.OfType<ViewLayout>())
            if (layer != "" && find(child.of) is { layer.Length: > 0 } screen)
                screens.Add((child.name, screen.name.Split('@')[0], screen.name.Contains("@") ? screen.name.Split('@')[1] : "none"));
    }

    /// <summary>All fields of all variants, each once.</summary>
    public IEnumerable<ViewField> fields => variants.SelectMany(v => v.fields).GroupBy(f => f.name).Select(same => same.First());

    private string signature => string.Join("|", new[] { name, package, kind.ToString(), layer, isDraft.ToString() }
        .Concat(variants.Select(v => v.name + v.url + v.binding))
        .Concat(screens.Select(s => s.ToString())));

    public bool Equals(ViewClass? other) => other != null && other.signature == signature;

    public override bool Equals(object? other) => Equals(other as ViewClass);

    public override int GetHashCode() => signature.GetHashCode();
}

/// <summary>One layout of a view.</summary>
internal sealed class ViewVariant
{
    public readonly string name;
    public readonly string url;
    public readonly List<ViewField> fields;

    public ViewVariant(string name, string url, List<ViewField> fields)
    {
        this.name = name;
        this.url = url;
        this.fields = fields;
    }

    /// <summary>The statements that bind the fields. Variants with the same ones share a branch.</summary>
    public string binding => string.Concat(fields.Select(f =>
        $"{f.name} = this.{f.source.ToString().ToLowerInvariant()}At<{FieldTypes.of(f.kind)}>(\"{f.element}\", {f.index});\n"));
}
