namespace Tarlo.Layout;

/// <summary>
/// Visits the attributes of an element. Each element declares them once, in its <c>describe</c>;
/// the XML reader, the package writer and the package reader all follow that one declaration.
/// </summary>
public interface IFields
{
    void text(string name, ref string value);
    void whole(string name, ref int value);
    void number(string name, ref float value);
    void flag(string name, ref bool value);
    void color(string name, ref uint value);
    void choice<T>(string name, ref T value) where T : struct, Enum;

    /// <summary>Two numbers, "x,y"; a single one counts for both.</summary>
    void pair(string name, ref float x, ref float y);

    /// <summary>Place and, when given, size: "x,y" or "x,y,width,height".</summary>
    void rect(string name, ref float x, ref float y, ref float width, ref float height);

    /// <summary>The address of another package item.</summary>
    void link(string name, LinkKind kind, ref string address);

    /// <summary>A child of the same component by its name, kept as its index; -1 when there is none.</summary>
    void child(string name, ref int index);

    /// <summary>A page of a controller of the same component, "controller:page", kept as the two indexes.</summary>
    void page(string name, ref int controller, ref int page);

    /// <summary>What only the generated classes need; it isn't packed.</summary>
    void note(string name, ref string value);
}

/// <summary>What an address in a layout must name.</summary>
public enum LinkKind { Component, Picture, Sound }
