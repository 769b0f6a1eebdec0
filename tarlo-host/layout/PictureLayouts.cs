namespace Tarlo.Layout;

/// <summary>From where a partly filled picture grows.</summary>
public enum FillMethod { None, Left, Right, Top, Bottom, Clockwise, CounterClockwise }

/// <summary>How a loader fits a picture into its own size.</summary>
public enum FitMode
{
    /// <summary>In its own size.</summary>
    None,
    /// <summary>As large as fits, in its proportions.</summary>
    Inside,
    /// <summary>As small as covers all, in its proportions.</summary>
    Cover,
    /// <summary>Stretched in both directions.</summary>
    Stretch,
    /// <summary>The loader takes the picture's size.</summary>
    Grow,
}

public enum AlignX { Left, Center, Right }

public enum AlignY { Top, Middle, Bottom }

/// <summary>A picture of a package. Its nine-grid comes with the picture.</summary>
public class ImageLayout : ChildLayout
{
    public string file = "";
    /// <summary>0xRRGGBBAA, multiplied with the picture.</summary>
    public uint color = 0xFFFFFFFF;
    public FillMethod fill;
    /// <summary>The filled part, from 0 to 1.</summary>
    public float amount = 1;

    public ImageLayout() : this(ChildKind.Image) { }

    protected ImageLayout(ChildKind kind) : base(kind) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.link("file", LinkKind.Picture, ref file);
        f.color("color", ref color);
        f.choice("fill", ref fill);
        f.number("amount", ref amount);
    }
}

/// <summary>A place for pictures that code chooses.</summary>
public sealed class LoaderLayout : ImageLayout
{
    public FitMode fit;
    public AlignX align;
    public AlignY alignY;

    public LoaderLayout() : base(ChildKind.Loader) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.choice("fit", ref fit);
        f.choice("align", ref align);
        f.choice("align-y", ref alignY);
    }
}

public enum GraphShape { Rect, Ellipse, Polygon }

/// <summary>A plain shape; without colours it is a touch area.</summary>
public sealed class GraphLayout : ChildLayout
{
    public GraphShape shape;
    public uint color;
    public uint lineColor;
    public float line;
    /// <summary>The radius of a rectangle's corners.</summary>
    public float corner;
    /// <summary>A polygon's corners, "x,y x,y …" from its left upper corner.</summary>
    public string points = "";

    public GraphLayout() : base(ChildKind.Graph) { }

    public override void describe(IFields f)
    {
        base.describe(f);
        f.choice("shape", ref shape);
        f.color("color", ref color);
        f.color("line-color", ref lineColor);
        f.number("line", ref line);
        f.number("corner", ref corner);
        f.text("points", ref points);
    }
}
