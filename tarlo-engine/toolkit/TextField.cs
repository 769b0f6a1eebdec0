using Tarlo.Layout;

namespace Tarlo.Toolkit;

public class TextField : UIObject
{
    public uint strokeColor;

    public override void Setup_BeforeAdd(ComponentLayout data, int position)
    {
        var layout = (TextLayout)data.children[position];
        color = layout.color;
        strokeColor = layout.strokeColor;
        text = layout.text;
    }
}

/// <summary>A text with links and colours.</summary>
public class RichTextField : TextField { }

/// <summary>A text that the player writes.</summary>
public sealed class TextInput : TextField { }
