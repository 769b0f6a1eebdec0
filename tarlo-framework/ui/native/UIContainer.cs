namespace TarloEngine.Native;

/// <summary>An element with others beneath it, known by their names.</summary>
public class UIContainer : UIObject
{
    private readonly SMap<string, UIObject> _childrenDic = new();

    public UIContainer() => type = UIElementType.Container;

    public void registChild(UIObject child)
    {
        _childrenDic.put(child.name, child);
        child.setParent(this);
    }

    public UIObject? getChild(string name) => _childrenDic.get(name);

    public T? getChild<T>(string name) where T : UIObject => (T?)_childrenDic.get(name);

    public UIContainer? getNode(string name) => getChild<UIContainer>(name);

    public override void dispose()
    {
        UIObject[] children = [.. _childrenDic];
        _childrenDic.clear();
        for (int i = children.Length - 1; i >= 0; i--)
            children[i].doDispose();
    }
}

/// <summary>Base of the classes that bind one prepared element with its parts.</summary>
public class UIElement : UIContainer
{
    public UIElement() => type = UIElementType.Element;
}

/// <summary>Base of a whole model.</summary>
public class UIModel : UIContainer
{
    public UIModel() => type = UIElementType.Model;
}
