using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>A list that hands on clicks to elements inside its cells.</summary>
public interface IGridContainer
{
    void setClickObject(UIObject obj, int gridIndex);
    void removeClickObject(UIObject obj);
    void clearClickObjects();
    int getGridIndex(UIObject grid);
}

/// <summary>An element that makes others of a class.</summary>
public abstract class UIGenericityContainer<T> : UIObject where T : UIObject, new()
{
    private Func<UIObject?>? _createFunc;

    public void setCreateFunc(Func<UIObject?>? func) => _createFunc = func;

    public T? createOne() => _createFunc == null ? new T() : (T?)_createFunc();
}

/// <summary>
/// A list with an element on each cell. Only the list itself is touched: it finds the foremost element under the finger
/// that wants clicks, and tells it.
/// </summary>
public abstract class UIGridContainer<T> : UIGenericityContainer<T>, IGridContainer where T : UIObject, new()
{
    private const int _levelBits = 8, _keyBits = 63;

    private T?[] _gridList = [];
    private readonly SMap<UIObject, int> _gridIndexMap = new();
    private readonly SMap<UIObject, ClickObject> _clickObjectMap = new();
    private UIObject? _touchDownObj;
    private GridContainer? _list;

    /// <summary>An element that wants clicks, the cell it lies in, and how far in front.</summary>
    private sealed record ClickObject(UIObject obj, int cell, long order);

    public int gridSize => _gridList.Length;

    public T? getGrid(int cell) => cell >= 0 && cell < _gridList.Length ? _gridList[cell] : null;

    public void gridForEach(Action<T> action)
    {
        foreach (T? grid in _gridList)
            if (grid != null)
                action(grid);
    }

    public virtual int getGridIndex(UIObject grid) => _gridIndexMap.tryGetValue(grid, out int index) ? index : -1;

    /// <summary>Puts an element on each cell of the list.</summary>
    protected void initGrids(GridContainer list)
    {
        _list = list;
        _gridList = new T?[list.gridList.Length];
        for (int i = 0; i < _gridList.Length; i++)
        {
            if (createOne() is not { } grid)
                continue;
            _gridList[i] = grid;
            grid.name = "g" + i;
            grid.setParent(this);
            grid.setIsGrid(true);
            _gridIndexMap.put(grid, i);
            grid.init(list.gridList[i].owner);
        }
        list.setTouchDownAction(onTouchDown);
        list.setTouchUpAction(onTouchUp);
        list.setTouchCancelAction(onTouchCanceled);
    }

    public override void dispose()
    {
        // It may still fly.
        _list?.removeListeners();
        _list = null;
        gridForEach(grid => grid.doDispose());
        _gridList = [];
        _gridIndexMap.clear();
        clearClickObjects();
        _touchDownObj = null;
    }

    // ---- elements that want clicks ----

    public virtual void setClickObject(UIObject obj, int gridIndex) => _clickObjectMap.put(obj, new ClickObject(obj, gridIndex, orderOf(obj)));

    public virtual void removeClickObject(UIObject obj) => _clickObjectMap.remove(obj);

    public virtual void clearClickObjects() => _clickObjectMap.clear();

    /// <summary>Larger for what lies in front: the place among its siblings on each level, the outermost first.</summary>
    private long orderOf(UIObject obj)
    {
        var levels = new Stack<int>();
        for (SceneObject? above = obj.gameObject; above != null && above != gameObject; above = above.parent)
            levels.Push(above.siblingIndex + 1);
        if (_levelBits * levels.Count >= _keyBits)
            Ctrl.errorLog("grid层级过于多了", _levelBits * levels.Count, obj.name);
        long key = 0;
        int free = _keyBits;
        while (levels.TryPop(out int place) && free >= _levelBits)
            key |= (long)Math.Min(place, (1 << _levelBits) - 1) << (free -= _levelBits);
        return key;
    }

    // ---- fingers ----

    public void onTouchDown(PointerEvent evt)
    {
        ClickObject? found = foremost(evt, null);
        _touchDownObj = found?.obj;
        if (found != null)
            setObjectTouchDown(found.obj, evt, found.cell);
    }

    public void onTouchUp(PointerEvent evt)
    {
        ClickObject? found = foremost(evt, _touchDownObj);
        _touchDownObj = null;
        if (found != null)
            setObjectTouchUp(found.obj, evt, found.cell);
    }

    /// <summary>The list begins to scroll: nothing is clicked.</summary>
    public void onTouchCanceled(PointerEvent evt)
    {
        _touchDownObj = null;
        foreach (ClickObject one in _clickObjectMap.getValueArr())
            setObjectTouchCancel(one.obj, evt);
    }

    /// <summary>The pressed element counts even when the finger has left it.</summary>
    private ClickObject? foremost(PointerEvent evt, UIObject? pressed)
    {
        ClickObject? found = null;
        foreach (ClickObject one in _clickObjectMap.getValueArr())
            if (one.obj.gameObject?.isActiveInScene == true && (one.obj == pressed || one.obj.transform.contains(evt.position)) && one.order > (found?.order ?? -1))
                found = one;
        return found;
    }

    private static void setObjectTouchDown(UIObject obj, PointerEvent evt, int cell)
    {
        (obj as UIButton)?.button?.OnPointerDown(evt);
        obj.getPointer().OnPointerDown(evt);
        obj.getPointer().OnTouchGridDown(cell);
    }

    private static void setObjectTouchUp(UIObject obj, PointerEvent evt, int cell)
    {
        (obj as UIButton)?.button?.OnPointerUp(evt);
        // A click may close the list.
        PointerBehaviour pointer = obj.getPointer();
        pointer.OnPointerClick(evt);
        pointer.OnTouchGridClick(cell);
        pointer.OnPointerUp(evt);
    }

    private static void setObjectTouchCancel(UIObject obj, PointerEvent evt)
    {
        if (obj.gameObject == null)
            return;
        (obj as UIButton)?.button?.OnPointerUp(evt);
        obj.getPointer().OnPointerExit(evt);
    }
}

/// <summary>Something for each value of a kind.</summary>
public sealed class TypeContainer<T, K> where T : notnull
{
    private readonly Dictionary<T, K> _typeDict = [];
}
