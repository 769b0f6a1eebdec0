/*
 * Mirrors a component's title and icon in its children named "title" and "icon", and fills buttons
 * and bars from layouts. Settings in the component's own layout arrive through constructExtension
 * near the end of construct; what the parent says arrives through Setup_AfterAdd, which gets the
 * parent's layout and the child's index in it.
 */
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A component with a title and an icon.</summary>
public class Label : Component
{
    public override string text { get => title; set => title = value; }

    public string title
    {
        get => getChild("title")?.text ?? base.text;
        set
        {
            // Kept here too, so that the getter has an answer without a "title" child; where there
            // is one, its text counts.
            base.text = value;
            if (getChild("title") is { } child)
                child.text = value;
        }
    }

    public override string icon
    {
        get => getChild("icon")?.icon ?? base.icon;
        set
        {
            base.icon = value;
            if (getChild("icon") is { } child)
                child.icon = value;
        }
    }

    public override void Setup_AfterAdd(ComponentLayout data, int position)
    {
        var layout = (ViewLayout)data.children[position];
        // An empty title or icon in the parent's layout leaves the present one alone.
        if (layout.title != "")
            title = layout.title;
        if (layout.icon != "")
            icon = layout.icon;
    }
}

public class Button : Label
{
    /// <summary>After a tap that changed <see cref="selected"/>; not when code does.</summary>
    public readonly EventSlot onChanged = new();

    public ButtonMode mode;

    public bool selected;

    protected override void constructExtension(ComponentLayout layout) => mode = layout.mode;
}

public class ComboBox : Label { }

public class ProgressBar : Component
{
    public double value, max = 100;

    public override void Setup_AfterAdd(ComponentLayout data, int position)
    {
        var layout = (ViewLayout)data.children[position];
        value = layout.value;
        max = layout.max;
    }
}

public class Slider : ProgressBar
{
    /// <summary>While the player drags it.</summary>
    public readonly EventSlot onChanged = new();
}
