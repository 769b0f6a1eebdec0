namespace Tarlo.Layout;

/// <summary>How a text field and its text fit each other.</summary>
public enum TextFit
{
    /// <summary>The field keeps its size; the text breaks into lines at its width.</summary>
    Wrap,
    /// <summary>The field takes the size of its unbroken lines.</summary>
    Grow,
    /// <summary>The field keeps its width and takes the height of its lines.</summary>
    Height,
    /// <summary>The field keeps its size; a text that is too large gets smaller.</summary>
    Shrink,
    /// <summary>Shrinks as long as it can be read well; what is still too long ends in "…".</summary>
    Cut,
}

/// <summary>A text field, plain or rich.</summary>
public class TextLayout : ChildLayout
{
    public string text = "";
    /// <summary>A registered font's name; empty is the default font.</summary>
    public string font = "";
    public float fontSize = 24;
    public uint color = 0x000000FF;
    public AlignX align;
    public AlignY alignY;
    public float lineSpacing;
    public float letterSpacing;
    public TextFit fit;
    public bool singleLine;
    /// <summary>The width of the outline on each side; 0 is none.</summary>
    public float stroke;
    public uint strokeColor = 0x000000FF;
    public float shadowX, shadowY;
    /// <summary>No shadow while it is transparent.</summary>
    public uint shadowColor;
    /// <summary>"{name}" in the text stands for a variable that code sets.</summary>
    public bool variables;

    public TextLayout(ChildKind kind) : base(kind) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.text("text", ref text);
        f.text("font", ref font);
        f.number("font-size", ref fontSize);
        f.color("color", ref color);
        f.choice("align", ref align);
        f.choice("align-y", ref alignY);
        f.number("line-spacing", ref lineSpacing);
        f.number("letter-spacing", ref letterSpacing);
        f.choice("fit", ref fit);
        f.flag("single-line", ref singleLine);
        f.number("stroke", ref stroke);
        f.color("stroke-color", ref strokeColor);
        f.pair("shadow", ref shadowX, ref shadowY);
        f.color("shadow-color", ref shadowColor);
        f.flag("variables", ref variables);
    }
}

/// <summary>A text that the player writes.</summary>
public sealed class InputLayout : TextLayout
{
    /// <summary>Shown while the field is empty.</summary>
    public string prompt = "";
    /// <summary>The most characters it takes; 0 is any number.</summary>
    public int maxLength;
    /// <summary>The characters it takes, as in "0-9a-z"; empty is all.</summary>
    public string allowed = "";
    public bool password;

    public InputLayout() : base(ChildKind.Input) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.text("prompt", ref prompt);
        f.whole("max-length", ref maxLength);
        f.text("allowed", ref allowed);
        f.flag("password", ref password);
    }
}
