using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>Makes objects from package items, of the classes that were registered for them.</summary>
public static class UIFactory
{
    private static readonly Dictionary<string, Func<Component>> _creators = [];

    /// <summary>The classes for loaders and texts in layouts; replaceable.</summary>
    public static Func<Loader> loaderCreator = () => new Loader();

    public static Func<TextField> textCreator = () => new TextField();
    public static Func<RichTextField> richTextCreator = () => new RichTextField();

    /// <summary>Registers the class of a component by its address; a later one replaces the earlier.</summary>
    public static void setCreator(string url, Func<Component> creator) => _creators[url] = creator;

    /// <summary>Builds a component from its address; null for an unknown one.</summary>
    public static Component? create(string url) => UIPackage.getItemByUrl(url) is { } item ? create(item, item.name) : null;

    public static Component? create(string package, string name) => UIPackage.find(package)?.getItem(name) is { } item ? create(item, name) : null;

    private static Component? create(PackageItem item, string name)
    {
        if (item.layout.component is not { } layout)
            return null;
        Component component = _creators.TryGetValue(item.url, out Func<Component>? creator) ? creator() : createPlain(layout.kind);
        component.name = name;
        component.item = item.layout;
        component.construct(layout);
        return component;
    }

    internal static UIObject createChild(ChildLayout layout)
    {
        UIObject child = layout switch
        {
            ViewLayout view => (UIPackage.getItemByUrl(view.of) is { } item ? create(item, layout.name) : null) ?? new Component(),
            ListLayout => new ListView(),
            LoaderLayout => loaderCreator(),
            ImageLayout => new Image(),
            GraphLayout => new Graph(),
            InputLayout => new TextInput(),
            { kind: ChildKind.Rich } => richTextCreator(),
            TextLayout => textCreator(),
            { kind: ChildKind.Group } => new Group(),
            _ => new NativeHolder(),
        };
        child.name = layout.name;
        return child;
    }

    private static Component createPlain(ComponentKind kind) => kind switch
    {
        ComponentKind.Button => new Button(),
        ComponentKind.Label => new Label(),
        ComponentKind.ComboBox => new ComboBox(),
        ComponentKind.ProgressBar => new ProgressBar(),
        ComponentKind.Slider => new Slider(),
        _ => new Component(),
    };
}
