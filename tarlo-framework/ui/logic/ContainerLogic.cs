namespace TarloEngine;

/// <summary>A logic with child views.</summary>
public class ContainerLogic : ALogic, ILifeLogic
{
    protected ContainerLogic? _parent;
    private bool _isEditorBind;

    /// <summary>The child views by their serial ids.</summary>
    protected readonly IntObjectMap<BaseLogic> _children = new();

    /// <summary>It lives inside another view.</summary>
    public bool isChild => _parent != null;

    public bool isEditorBind => _isEditorBind;

    public ContainerLogic? parent => _parent;

    /// <summary>Makes a view a child of this one; it then lives and ends with it.</summary>
    public void bindChild(BaseLogic child)
    {
        if (child._parent != null)
        {
            Ctrl.errorLog("已经有父节点，不可添加到其他节点");
            return;
        }
        if (_children.contains(child.serialID))
        {
            Ctrl.errorLog("不需要重复绑定");
            return;
        }
        child._parent = this;
        child._isEditorBind = true;
        _children.put(child.serialID, child);
    }

    private BaseLogic?[] _childrenCopy = [];

    /// <summary>The direct children in table order, in an array that is used again: they may leave while it is walked.</summary>
    internal ReadOnlySpan<BaseLogic?> childrenCopy()
    {
        int count = 0;
        if (_childrenCopy.Length < _children.size())
            _childrenCopy = new BaseLogic?[_children.size()];
        foreach (BaseLogic child in _children)
            _childrenCopy[count++] = child;
        return _childrenCopy.AsSpan(0, count);
    }

    public void foreachChild(Action<BaseLogic> action) => _children.forEach((_, child) => action(child));

    /// <summary>Binds a view and opens it inside this one; answers its serial id, or -1.</summary>
    public int addChild(BaseLogic logic, IShowData? data)
    {
        bindChild(logic);
        return GameC.fgui.addView(logic, data, null);
    }

    /// <summary>Takes a child out and ends it.</summary>
    public void removeChild(int serialID) => _children.remove(serialID)?.doDispose();

    /// <param name="destory">Ends them; otherwise they are free for another parent.</param>
    public void removeAllChild(bool destory)
    {
        BaseLogic[] children = [.. _children];
        _children.clear();
        foreach (BaseLogic child in children)
            if (destory)
                child.doDispose();
            else
                child.leaveParent();
    }

    /// <summary>Lets go of a parent that ends.</summary>
    protected void leaveParent() => _parent = null;

    // ---- the stations of its life; the first three are called before there is a component ----

    public virtual void onCreate() { }
    public virtual void onLoadStart() { }
    public virtual void onLoadEnd() { }
    public virtual void onEnterStart() { }
    public virtual void onEnterEnd() { }

    /// <summary>Every frame while the view is open. An operation of its own beside <see cref="ALogic.onUpdate"/>.</summary>
    public new virtual void onUpdate(int delay) { }

    public virtual void onExitStart() { }
    public virtual void onExitEnd() { }

    /// <summary>The back key; false when it was handled here.</summary>
    public virtual bool onBack() => true;

    /// <summary>An operation of its own beside <see cref="ALogic.onScreenSizeChange"/>.</summary>
    public new virtual void onScreenSizeChange() { }
}
