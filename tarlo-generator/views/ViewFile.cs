using System.Text;
using Tarlo.Layout;

namespace Tarlo.Generator.Views;

/// <summary>What the classes need of one component file. Files that say the same here are equal, so that a moved picture regenerates nothing.</summary>
internal sealed class ViewFile : IEquatable<ViewFile>
{
    public readonly ComponentFile file;
    public readonly List<LayoutError> errors;
    private readonly string _signature;

    public ViewFile(string path, string text)
    {
        errors = new List<LayoutError>();
        file = LayoutReader.readComponent(text, path, errors);
        _signature = sign();
    }

    private ViewFile(ViewFile from, ComponentFile file)
    {
        errors = from.errors;
        this.file = file;
        _signature = sign();
    }

    /// <summary>The same, with the layout of the component that it is like.</summary>
    public ViewFile withModel(Func<string, ComponentFile?> find) => file.layout.like == "" ? this : new ViewFile(this, file.withModel(find));

    /// <summary>The class's name: the component's without its variant.</summary>
    public string view => file.layout.name.Split('@')[0];

    public string variant => file.layout.name.Contains("@") ? file.layout.name.Split('@')[1] : "none";

    public bool Equals(ViewFile? other) => other != null && other._signature == _signature;

    public override bool Equals(object? other) => Equals(other as ViewFile);

    public override int GetHashCode() => _signature.GetHashCode();

    private string sign()
    {
        ComponentLayout c = file.layout;
        var text = new StringBuilder($"{file.path}|{c.id}|{c.kind}|{c.layer}|{c.draft}|{c.view}|{c.like}");
        foreach (ControllerLayout controller in c.controllers)
            text.Append("|c ").Append(controller.bind);
        foreach (TransitionLayout transition in c.transitions)
            text.Append("|t ").Append(transition.bind);
        foreach (ChildLayout child in c.children)
            text.Append('|').Append(child.kind).Append(' ').Append(child.bind).Append(' ').Append(child.name).Append(' ').Append((child as ViewLayout)?.of);
        foreach (LayoutError error in errors)
            text.Append('|').Append(error);
        return text.ToString();
    }
}
