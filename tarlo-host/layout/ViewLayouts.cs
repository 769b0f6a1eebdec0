namespace Tarlo.Layout;

/// <summary>Another component inside this one. What its kind doesn't have (a plain component's title, say) is ignored.</summary>
public sealed class ViewLayout : ChildLayout
{
    /// <summary>The component's address.</summary>
    public string of = "";
    public string title = "", selectedTitle = "";
    public string icon = "", selectedIcon = "";
    /// <summary>The title's colour; 0 keeps the component's own.</summary>
    public uint titleColor;
    public bool selected;
    /// <summary>A bar's value; a slider's and a bar's maximum.</summary>
    public float value, max = 100;
    /// <summary>The pages that its controllers start on: "controller:page controller:page".</summary>
    public string pages = "";
    /// <summary>The parent's controller and page that a button is tied to: it is selected on that page, and a tap switches to it. -1 is none.</summary>
    public int controller = -1, page = -1;

    public ViewLayout() : base(ChildKind.View) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.link("of", LinkKind.Component, ref of);
        f.text("title", ref title);
        f.text("selected-title", ref selectedTitle);
        f.link("icon", LinkKind.Picture, ref icon);
        f.link("selected-icon", LinkKind.Picture, ref selectedIcon);
        f.color("title-color", ref titleColor);
        f.flag("selected", ref selected);
        f.number("value", ref value);
        f.number("max", ref max);
        f.text("pages", ref pages);
        f.page("page", ref controller, ref page);
    }
}

/// <summary>How a list places its cells.</summary>
public enum ListFlow
{
    /// <summary>One below the other.</summary>
    Column,
    /// <summary>Side by side.</summary>
    Row,
    /// <summary>In rows from left to right, as many cells as fit or <see cref="ListLayout.line"/> says.</summary>
    Grid,
}

/// <summary>A list of equal cells, filled by code or with fixed rows.</summary>
public sealed class ListLayout : ChildLayout
{
    public ListFlow flow;
    /// <summary>The address of the component that new cells are made from.</summary>
    public string item = "";
    public float gapX, gapY;
    /// <summary>The number of cells in a grid's row; 0 is as many as fit.</summary>
    public int line;
    public AlignX align;
    public AlignY alignY;
    public ScrollMode scroll;
    public float marginLeft, marginTop, marginRight, marginBottom;
    public bool clip = true;
    /// <summary>Invisible cells leave no gap.</summary>
    public bool fold;
    /// <summary>Cells that are always there.</summary>
    public List<ViewLayout> rows = new();

    public ListLayout() : base(ChildKind.List) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.choice("flow", ref flow);
        f.link("item", LinkKind.Component, ref item);
        f.pair("gap", ref gapX, ref gapY);
        f.whole("line", ref line);
        f.choice("align", ref align);
        f.choice("align-y", ref alignY);
        f.choice("scroll", ref scroll);
        f.rect("margin", ref marginLeft, ref marginTop, ref marginRight, ref marginBottom);
        f.flag("clip", ref clip);
        f.flag("fold", ref fold);
    }
}
