/*
 * Passes a title and an icon on to the children of these names and also to the component's own
 * text and icon, which the getters fall back to when such a child is missing.
 */
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>A component with a title and an icon: its children of these names.</summary>
public class Label : Component
{
    public override string text { get => title; set => title = value; }

    public virtual string title
    {
        // Must be base.text: the label's own text property leads back here and would recurse
        // without end.
        get => getChild("title")?.text ?? base.text;
        set
        {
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

    /// <summary>0xRRGGBBAA.</summary>
    public uint titleColor
    {
        get => getChild("title")?.color ?? 0;
        set
        {
            if (getChild("title") is { } child)
                child.color = value;
        }
    }

    internal override void applyParentData(ViewLayout layout)
    {
        base.applyParentData(layout);
        // Empty text and colour 0 count as not given, so what the component was built with stays.
        if (layout.title != "")
            title = layout.title;
        if (layout.icon != "")
            icon = layout.icon;
        if (layout.titleColor != 0)
            titleColor = layout.titleColor;
    }
}

/// <summary>A title with entries to choose from; no screen shows more of it.</summary>
public class ComboBox : Label
{
    private int _selectedIndex = -1;

    public IReadOnlyList<string> items = [];

    public int selectedIndex
    {
        get => _selectedIndex;
        set
        {
            // An index outside the list is kept but shows an empty title. Replacing items doesn't
            // touch the title, so set them before the index.
            _selectedIndex = value;
            title = value >= 0 && value < items.Count ? items[value] : "";
        }
    }
}
