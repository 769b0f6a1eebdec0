namespace TarloEngine;

/// <summary>Behaviour of a list cell or another small component. Its view makes it, shows it and ends it.</summary>
public class ItemLogic : ALogic
{
    /// <summary>Given by <see cref="FGUIControl.addItemLogic"/>.</summary>
    public int serialID;

    /// <summary>The component's name in its parent, once it is built.</summary>
    public string name;

    public readonly string subModelName;

    public ItemLogic(string name, string subModelName = "none")
    {
        this.subModelName = subModelName;
        this.name = subModelName == "none" ? name : name + "@" + subModelName;
    }

    public void dispose() => doDispose();

    /// <summary>Every frame while it lives. An operation of its own beside <see cref="ALogic.onUpdate"/>.</summary>
    public new virtual void onUpdate(int delay) { }
}
