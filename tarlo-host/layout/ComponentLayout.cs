namespace Tarlo.Layout;

/// <summary>What a component is built as. The numbers are stored in packages.</summary>
public enum ComponentKind { Component, Button, Label, ComboBox, ProgressBar, Slider }

/// <summary>How a button answers a tap: it only clicks, it toggles, or it can be switched on but not off.</summary>
public enum ButtonMode { Push, Check, Radio }

/// <summary>The directions in which a finger moves a component's content.</summary>
public enum ScrollMode { None, Vertical, Horizontal, Both }

/// <summary>What a progress bar or slider writes into its child "title".</summary>
public enum BarTitle { Percent, Value, ValueAndMax }

/// <summary>The description of one component: all that its XML file says, and all that the toolkit builds it from.</summary>
public sealed class ComponentLayout
{
    /// <summary>The item id in its package.</summary>
    public string id = "";
    /// <summary>The component's name; a variant's includes it, as in "ItemRedPoint@Num".</summary>
    public string name = "";
    public ComponentKind kind;
    public float width, height;
    public float pivotX, pivotY;
    /// <summary>x and y are those of the pivot, not of the left upper corner.</summary>
    public bool anchor;
    /// <summary>Catches touches over its whole area, not only where a touchable child lies.</summary>
    public bool capture = true;
    /// <summary>Cuts off what leaves its area.</summary>
    public bool clip;
    public ScrollMode scroll;
    public float marginLeft, marginTop, marginRight, marginBottom;
    /// <summary>The child whose shape masks the others, or -1.</summary>
    public int mask = -1;
    /// <summary>The mask cuts a hole instead.</summary>
    public bool maskInverted;
    /// <summary>A text for the game's code.</summary>
    public string data = "";

    // A button's.
    public ButtonMode mode;
    public string sound = "";
    /// <summary>Shrinks to 0.9 while pressed.</summary>
    public bool pressEffect;
    /// <summary>The press effect also works while the button is selected.</summary>
    public bool pressEffectSelected;

    // A progress bar's and a slider's.
    public BarTitle barTitle;
    /// <summary>The bar grows from the right or from below.</summary>
    public bool reverse;
    /// <summary>A slider that only takes whole numbers.</summary>
    public bool wholeNumbers;

    // For the generated classes; empty in a packed component.
    /// <summary>"1" to "9" makes the component a screen on that layer.</summary>
    public string layer = "";
    /// <summary>"true": the screen isn't finished and can't be opened yet.</summary>
    public string draft = "";
    /// <summary>"false": no view class; code handles the component as a plain toolkit object.</summary>
    public string view = "";
    /// <summary>The component of the same package whose layout this one has as well.</summary>
    public string like = "";

    public List<ControllerLayout> controllers = new();
    public List<ChildLayout> children = new();
    public List<PageLayout> pages = new();
    public List<TransitionLayout> transitions = new();

    public void describe(IFields f)
    {
        f.text("id", ref id);
        f.choice("kind", ref kind);
        f.pair("size", ref width, ref height);
        f.pair("pivot", ref pivotX, ref pivotY);
        f.flag("anchor", ref anchor);
        f.flag("capture", ref capture);
        f.flag("clip", ref clip);
        f.choice("scroll", ref scroll);
        f.rect("margin", ref marginLeft, ref marginTop, ref marginRight, ref marginBottom);
        f.child("mask", ref mask);
        f.flag("mask-inverted", ref maskInverted);
        f.text("data", ref data);
        if (kind == ComponentKind.Button)
        {
            f.choice("mode", ref mode);
            f.link("sound", LinkKind.Sound, ref sound);
            f.flag("press-effect", ref pressEffect);
            f.flag("press-effect-selected", ref pressEffectSelected);
        }
        if (kind is ComponentKind.ProgressBar or ComponentKind.Slider)
        {
            f.choice("title", ref barTitle);
            f.flag("reverse", ref reverse);
            f.flag("whole-numbers", ref wholeNumbers);
        }
        f.note("layer", ref layer);
        f.note("draft", ref draft);
        f.note("view", ref view);
        f.note("like", ref like);
    }

    /// <summary>The same layout for an item of another id. What it holds is shared.</summary>
    public ComponentLayout copy(string id)
    {
        var result = (ComponentLayout)MemberwiseClone();
        result.id = id;
        return result;
    }
}

/// <summary>A component's switch between named pages.</summary>
public sealed class ControllerLayout
{
    public string name = "";
    public List<string> pages = new();
    /// <summary>The page it starts on.</summary>
    public int start;
    /// <summary>The field of the view class; empty in a packed component.</summary>
    public string bind = "";
}

/// <summary>What one page of a controller sets on the component's children. Whatever a page doesn't set has the child's own value on it.</summary>
public sealed class PageLayout
{
    public int controller;
    public int page;
    public List<SetLayout> sets = new();
}

/// <summary>One property of one child on one page.</summary>
public sealed class SetLayout
{
    public int child;
    public Property of;
    public PropertyValue value;
}
