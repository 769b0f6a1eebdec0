using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>Stands for an object of the native interface, and gives it its operations.</summary>
public class UIObject
{
    private PointerBehaviour? _pointer;
    private DragBehaviour? _drag;

    /// <summary>The key under which its container knows it.</summary>
    public string name = "";

    /// <summary>Its number of <see cref="UIElementType"/>.</summary>
    public int type { get; protected init; }

    public SceneObject gameObject { get; private set; } = null!;
    public RectTransform transform { get; private set; } = null!;
    public UIObject? parent { get; private set; }

    /// <summary>It is one cell of a list.</summary>
    public bool isGrid { get; private set; }

    public virtual void init(SceneObject obj)
    {
        gameObject = obj;
        transform = obj.get<RectTransform>() ?? obj.add<RectTransform>();
    }

    public virtual void dispose() { }

    public void doDispose()
    {
        dispose();
        gameObject = null!;
        transform = null!;
        _pointer = null;
        _drag = null;
    }

    public void setParent(UIObject? parent) => this.parent = parent;

    public void setIsGrid(bool value) => isGrid = value;

    public void setActive(bool value)
    {
        if (gameObject != null)
            gameObject.active = value;
    }

    /// <summary>Its pointer events; made at the first use.</summary>
    public PointerBehaviour getPointer() => _pointer ??= gameObject.get<PointerBehaviour>() ?? gameObject.add<PointerBehaviour>();

    public DragBehaviour getDrag() => _drag ??= gameObject.get<DragBehaviour>() ?? gameObject.add<DragBehaviour>();

    /// <summary>Runs with the index of the list's cell that it lies in.</summary>
    public Action<int>? gridClick
    {
        set
        {
            getPointer().onGridClick = value;
            bindGrid();
        }
    }

    /// <summary>Within a list's cell, the list hands on the clicks.</summary>
    public void bindGrid()
    {
        if (ViewUtils.getRootGrid(this) is not { } cell)
            return;
        var list = (IGridContainer)cell.parent!;
        list.setClickObject(this, list.getGridIndex(cell));
    }
}
