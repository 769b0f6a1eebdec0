namespace Tarlo.Layout;

/// <summary>What pages and transitions can set. The numbers are stored in packages.</summary>
public enum Property
{
    /// <summary>x and y.</summary>
    Place,
    /// <summary>x and y as width and height.</summary>
    Size,
    /// <summary>x and y.</summary>
    Scale,
    /// <summary>x in degrees, clockwise.</summary>
    Rotation,
    /// <summary>x from 0 to 1.</summary>
    Alpha,
    Color,
    /// <summary>x is 1 or 0, as for the next two.</summary>
    Visible,
    Greyed,
    Touchable,
    Text,
    /// <summary>text is the picture's address.</summary>
    Icon,
    /// <summary>Transitions only: text is the sound's address, x its volume.</summary>
    Sound,
    /// <summary>Transitions only: starts the child's transition named by text, x times (-1 endless).</summary>
    Transition,
}

/// <summary>The value of a <see cref="Property"/>; which of the fields count depends on it.</summary>
public struct PropertyValue
{
    /// <summary>NaN in a transition's place or size: this coordinate stays as it is.</summary>
    public float x, y;
    /// <summary>0xRRGGBBAA.</summary>
    public uint color;
    public string? text;
}
