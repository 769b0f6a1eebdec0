namespace Tarlo.Layout;

/// <summary>Which of a component's lists a field of its view class is bound from.</summary>
public enum FieldSource { Controller, Transition, Child }

/// <summary>A field of a view class: an element of the component that carries <c>bind</c>.</summary>
public sealed class ViewField
{
    public readonly string name;
    public readonly FieldSource source;
    /// <summary>What the element is called. An update may move it, and it is still found by this.</summary>
    public readonly string element;
    public readonly int index;
    /// <summary>"controller", "transition", "text", "button" …, or the name of another view class.</summary>
    public readonly string kind;

    private ViewField(string name, FieldSource source, string element, int index, string kind)
    {
        this.name = name;
        this.source = source;
        this.element = element;
        this.index = index;
        this.kind = kind;
    }

    /// <summary>The fields in the order of binding. <paramref name="find"/> answers the component behind an address.</summary>
    public static List<ViewField> of(ComponentLayout component, Func<string, ComponentLayout?> find)
    {
        var fields = new List<ViewField>();
        for (int i = 0; i < component.controllers.Count; i++)
            if (component.controllers[i].bind is { Length: > 0 } bind)
                fields.Add(new ViewField(bind, FieldSource.Controller, component.controllers[i].name, i, "controller"));
        for (int i = 0; i < component.children.Count; i++)
            if (component.children[i] is { bind.Length: > 0 } child)
                fields.Add(new ViewField(child.bind, FieldSource.Child, child.name, i, kindOf(child, find)));
        for (int i = 0; i < component.transitions.Count; i++)
            if (component.transitions[i].bind is { Length: > 0 } bind)
                fields.Add(new ViewField(bind, FieldSource.Transition, component.transitions[i].name, i, "transition"));
        return fields;
    }

    /// <summary>"text", "button" …, or the view class that the child is built as.</summary>
    public static string kindOf(ChildLayout child, Func<string, ComponentLayout?> find)
    {
        if (child is not ViewLayout view)
            return EnumNames<ChildKind>.names[(int)child.kind];
        if (find(view.of) is not { } component)
            return "component";
        return component.view == "false" ? EnumNames<ComponentKind>.names[(int)component.kind] : component.name.Split('@')[0];
    }
}
