namespace Tarlo.Layout;

/// <summary>A component's animation.</summary>
public sealed class TransitionLayout
{
    public string name = "";
    /// <summary>How often it runs when it starts by itself; -1 is endless.</summary>
    public int times = 1;
    /// <summary>Starts whenever the component comes on the stage.</summary>
    public bool auto;
    /// <summary>The field of the view class; empty in a packed component.</summary>
    public string bind = "";
    public List<TrackLayout> tracks = new();
    public List<LabelLayout> labels = new();

    public void describe(IFields f)
    {
        f.text("name", ref name);
        f.whole("times", ref times);
        f.flag("auto", ref auto);
        f.note("bind", ref bind);
    }
}

/// <summary>
/// The course of one property of one child. A track acts from its first key to its last, so a property
/// may have several tracks one after the other, each with its own easing.
/// </summary>
public sealed class TrackLayout
{
    /// <summary>The child's index; -1 is the component itself, whose place then counts from where it lies.</summary>
    public int child = -1;
    public Property of;
    /// <summary>The number of the easing function between the keys, 1 is linear.</summary>
    public int ease = 1;
    public List<KeyLayout> keys = new();

    public void describe(IFields f)
    {
        f.child("child", ref child);
        f.choice("of", ref of);
        f.whole("ease", ref ease);
    }
}

/// <summary>The value that a track has reached at a moment.</summary>
public struct KeyLayout
{
    /// <summary>Milliseconds from the transition's start.</summary>
    public int at;
    public PropertyValue value;
}

/// <summary>A named moment of a transition, for hooks and partial runs.</summary>
public sealed class LabelLayout
{
    public string name = "";
    /// <summary>Milliseconds from the transition's start.</summary>
    public int at;

    public void describe(IFields f)
    {
        f.text("name", ref name);
        f.whole("at", ref at);
    }
}
