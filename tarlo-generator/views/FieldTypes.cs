using Tarlo.Layout;

namespace Tarlo.Generator.Views;

/// <summary>The classes that a view's fields and bases have: those of the UI framework where it has its own, else the toolkit's.</summary>
internal static class FieldTypes
{
    private static readonly Dictionary<string, string> _types = new()
    {
        ["controller"] = "Controller",
        ["transition"] = "Transition",
        ["image"] = "Image",
        ["loader"] = "FGUILoader",
        ["graph"] = "Graph",
        ["holder"] = "NativeHolder",
        ["group"] = "Group",
        ["text"] = "FGUITextField",
        ["rich"] = "FGUIRichTextField",
        ["input"] = "TextInput",
        ["list"] = "ListView",
        ["component"] = "Component",
        ["button"] = "Button",
        ["label"] = "Label",
        ["combo-box"] = "ComboBox",
        ["progress-bar"] = "ProgressBar",
        ["slider"] = "Slider",
    };

    /// <summary>The type of a field; what isn't in the table is another view class.</summary>
    public static string of(string kind) => _types.TryGetValue(kind, out string? type) ? type : kind;

    public static string baseOf(ComponentKind kind) => kind == ComponentKind.Component ? "BaseModel" : "Base" + kind + "Model";
}
