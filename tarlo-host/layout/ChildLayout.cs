namespace Tarlo.Layout;

/// <summary>The elements that a component can hold. The numbers are stored in packages.</summary>
public enum ChildKind { Image, Loader, Graph, Holder, Group, Text, Rich, Input, View, List }

public enum BlendMode { Normal, Add, Multiply, Screen }

/// <summary>What a child does when its component's size changes by (dx, dy).</summary>
[Flags]
public enum Follow
{
    None = 0,
    /// <summary>Moves by dx, so that the gap to the right edge stays.</summary>
    Right = 1,
    /// <summary>Moves by half of dx.</summary>
    Center = 2,
    /// <summary>Grows by dx.</summary>
    Width = 4,
    /// <summary>Moves by dy.</summary>
    Bottom = 8,
    /// <summary>Moves by half of dy.</summary>
    Middle = 16,
    /// <summary>Grows by dy.</summary>
    Height = 32,
}

/// <summary>What every child has, and all there is to a holder and a group.</summary>
public class ChildLayout
{
    public readonly ChildKind kind;
    public string name = "";
    public float x, y;
    /// <summary>0 × 0 takes the size of what is shown: the picture's, the other component's, the text's.</summary>
    public float width, height;
    public float scaleX = 1, scaleY = 1;
    public float rotation;
    public float alpha = 1;
    public bool visible = true;
    public bool touchable = true;
    public bool greyed;
    public float pivotX, pivotY;
    /// <summary>x and y are those of the pivot, not of the left upper corner.</summary>
    public bool anchor;
    public BlendMode blend;
    public Follow follow;
    /// <summary>The index of the group that it belongs to, or -1.</summary>
    public int group = -1;
    /// <summary>A text for the game's code.</summary>
    public string data = "";
    /// <summary>The field of the view class; empty in a packed component.</summary>
    public string bind = "";

    public ChildLayout(ChildKind kind) => this.kind = kind;

    /// <summary>An empty description of the given kind.</summary>
    public static ChildLayout create(ChildKind kind) => kind switch
    {
        ChildKind.Image => new ImageLayout(),
        ChildKind.Loader => new LoaderLayout(),
        ChildKind.Graph => new GraphLayout(),
        ChildKind.Text or ChildKind.Rich => new TextLayout(kind),
        ChildKind.Input => new InputLayout(),
        ChildKind.View => new ViewLayout(),
        ChildKind.List => new ListLayout(),
        _ => new ChildLayout(kind),
    };

    public virtual void describe(IFields f)
    {
        f.text("name", ref name);
        f.rect("at", ref x, ref y, ref width, ref height);
        f.pair("scale", ref scaleX, ref scaleY);
        f.number("rotation", ref rotation);
        f.number("alpha", ref alpha);
        f.flag("visible", ref visible);
        f.flag("touchable", ref touchable);
        f.flag("greyed", ref greyed);
        f.pair("pivot", ref pivotX, ref pivotY);
        f.flag("anchor", ref anchor);
        f.choice("blend", ref blend);
        f.choice("follow", ref follow);
        f.child("group", ref group);
        f.text("data", ref data);
        f.note("bind", ref bind);
    }
}
