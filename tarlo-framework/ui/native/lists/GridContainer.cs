using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>The axis that a list scrolls along.</summary>
public static class SScrollType
{
    public const int Vertical = 1;
    public const int Horizontal = 2;
}

/// <summary>
/// Few cells for any number of data: copies of the child "g0", each of which shows one of the data. The views that scroll
/// decide how many there are and which data each has.
/// </summary>
public class GridContainer : SceneComponent
{
    /// <summary>Cells count from their left upper corner.</summary>
    public static readonly Vector2 gridPivot = new(0, 1), gridAnchorMin = new(0, 1), gridAnchorMax = new(0, 1);

    // ---- what the layout sets ----

    public string gridElement = "";
    public int _scrollType = SScrollType.Vertical;
    public int _row = 1, _column = 1;
    public float _horizontalSpace, _verticalSpace;

    protected float _width, _height;
    /// <summary>From one cell to the next.</summary>
    protected float _gridCoverWidth, _gridCoverHeight;
    protected float _scaleRadio = 1;
    protected SList<object?> _dataList = new();
    protected RectTransform[] _gridList = [];
    /// <summary>The index of the data that each cell shows; -1 for none.</summary>
    protected int[] _gridDataCache = [];
    private bool _touchAble = true, _nullDontShow;

    private Action<int, int>? _setDataAction;
    private Action<int>? _touchGridDownAction, _touchGridUpAction, _touchGridCancelAction;
    private Action<PointerEvent>? _touchDownAction, _touchUpAction, _touchCancelAction;
    private Func<int, PointerEvent, bool>? _touchCheckAction;

    protected bool isVertical => _scrollType == SScrollType.Vertical;
    protected float viewLength => isVertical ? _height : _width;
    protected float pitch => isVertical ? _gridCoverHeight : _gridCoverWidth;

    /// <summary>How far a position lies from the beginning.</summary>
    protected float distanceOf(float position) => isVertical ? -position : position;

    protected float positionAt(float distance) => isVertical ? -distance : distance;

    protected float axisOf(PointerEvent evt) => isVertical ? evt.position.y : evt.position.x;

    public RectTransform[] gridList => _gridList;
    public float getGridCoverWidth => _gridCoverWidth;
    public float getGridCoverHeight => _gridCoverHeight;
    public bool touchEnable { get => _touchAble; set => _touchAble = value; }

    /// <summary>Hides the cells of data that are null.</summary>
    public bool nullDontShow { get => _nullDontShow; set => _nullDontShow = value; }

    /// <summary>Fills a cell with the data of an index.</summary>
    public void setDataAction(Action<int, int>? action) => _setDataAction = action;

    /// <summary>Takes the place of the plain test whether a finger is on a cell.</summary>
    public void setCheckGridTouchAction(Func<int, PointerEvent, bool>? action) => _touchCheckAction = action;

    public void setGridTouchDownAction(Action<int>? action) => _touchGridDownAction = action;
    public void setGridTouchUpAction(Action<int>? action) => _touchGridUpAction = action;
    public void setGridTouchCancelAction(Action<int>? action) => _touchGridCancelAction = action;
    public void setTouchDownAction(Action<PointerEvent>? action) => _touchDownAction = action;
    public void setTouchUpAction(Action<PointerEvent>? action) => _touchUpAction = action;
    public void setTouchCancelAction(Action<PointerEvent>? action) => _touchCancelAction = action;

    // ---- cells ----

    public virtual void initContainer()
    {
        _dataList = new SList<object?>();
        resize();
    }

    /// <summary>Takes over the size of its object; what isn't above 0 counts from the screen's size.</summary>
    public virtual void resize()
    {
        Vector2 size = owner.get<RectTransform>()!.size;
        _width = size.x > 0 ? size.x : size.x + CanvasScaler.width;
        _height = size.y > 0 ? size.y : size.y + CanvasScaler.height;
        doPreInitGrid(isVertical);
    }

    protected virtual void initGrid()
    {
        (_gridList, _gridDataCache) = ([], []);
        if (getModelGrid() is not { } model)
            return;
        Vector2 size = model.get<RectTransform>()!.size;
        _gridCoverWidth = size.x + _horizontalSpace;
        _gridCoverHeight = size.y + _verticalSpace;
        if ((isVertical ? _gridCoverHeight : _gridCoverWidth) <= 0)
        {
            Ctrl.throwError("单元格大小不能<=0:" + owner);
            return;
        }
        doPreInitGrid(isVertical);
        doInitGrid(model, isVertical);
        model.destroy();
    }

    protected virtual void doPreInitGrid(bool isVertical) { }

    protected virtual void doInitGrid(SceneObject modelGrid, bool isVertical)
    {
        _gridList = new RectTransform[getGridNum(isVertical)];
        _gridDataCache = new int[_gridList.Length];
        Array.Fill(_gridDataCache, -1);
        for (int i = 0; i < _gridList.Length; i++)
        {
            Vector2 place = isVertical ? new Vector2(_gridCoverWidth * (i % _column), 0) : new Vector2(0, -_gridCoverHeight * (i % _row));
            _gridList[i] = initOneGrid(modelGrid, owner, "g" + i, place);
        }
    }

    protected virtual int getGridNum(bool isVertical) => _row * _column;

    protected virtual RectTransform initOneGrid(SceneObject modelGrid, SceneObject root, string name, Vector2 position)
    {
        SceneObject cell = modelGrid.copy();
        cell.name = name;
        cell.setParent(root);
        RectTransform place = cell.get<RectTransform>()!;
        // The size stays, whatever the anchors were.
        Vector2 size = modelGrid.get<RectTransform>()!.size;
        (place.pivot, place.anchorMin, place.anchorMax, place.anchoredPosition, place.sizeDelta) = (gridPivot, gridAnchorMin, gridAnchorMax, position, size);
        cell.active = true;
        // The list alone is touched; it finds out what in the cell was meant.
        foreach (Graphic graphic in cell.getAll<Graphic>())
            graphic.isTarget = false;
        return place;
    }

    protected virtual SceneObject? getModelGrid() => getModelGridByGame();

    /// <summary>The child "g0"; all others go.</summary>
    protected virtual SceneObject? getModelGridByGame()
    {
        SceneObject? model = owner.find("g0");
        if (model == null)
        {
            Ctrl.impossible();
            return null;
        }
        foreach (SceneObject child in owner.children.ToArray())
            if (child != model)
                child.destroy();
        return model;
    }

    // ---- data ----

    public void setDataList<T>(SList<T> list)
    {
        _dataList.clear();
        foreach (T data in list)
            _dataList.add(data);
        dataChanged();
    }

    public void addData(object? data)
    {
        _dataList.add(data);
        dataChanged();
    }

    public void clearDataList()
    {
        _dataList.clear();
        dataChanged();
    }

    private void dataChanged()
    {
        clearDataCache();
        doSetDataList();
    }

    protected virtual void doSetDataList() { }

    /// <summary>Hides all cells, so that each is filled anew.</summary>
    public void clearDataCache()
    {
        for (int i = _gridList.Length - 1; i >= 0; i--)
        {
            _gridDataCache[i] = -1;
            _gridList[i].owner.active = false;
        }
    }

    /// <summary>Lets a cell show the data of an index; -1 hides it.</summary>
    protected virtual void setData(int cell, int dataIndex)
    {
        if (dataIndex == _gridDataCache[cell])
            return;
        SceneObject grid = _gridList[cell].owner;
        if (dataIndex >= -1)
            _gridDataCache[cell] = dataIndex;
        if (dataIndex < 0 || _nullDontShow && _dataList.get(dataIndex) == null)
        {
            grid.active = false;
            return;
        }
        grid.active = true;
        _setDataAction?.Invoke(cell, dataIndex);
    }

    public int getGridDataIndex(int cell) => cell >= 0 && cell < _gridDataCache.Length ? _gridDataCache[cell] : -1;

    public object? getGridData(int cell) => getGridDataIndex(cell) is var index and >= 0 ? _dataList.get(index) : null;

    // ---- fingers ----

    protected void doDownAction(PointerEvent evt) => tell(evt, _touchDownAction, _touchGridDownAction);
    protected void doUpAction(PointerEvent evt) => tell(evt, _touchUpAction, _touchGridUpAction);
    protected void doCancelAction(PointerEvent evt) => tell(evt, _touchCancelAction, _touchGridCancelAction);

    private void tell(PointerEvent evt, Action<PointerEvent>? whole, Action<int>? single)
    {
        if (owner.isActiveInScene)
            whole?.Invoke(evt);
        for (int i = 0; single != null && i < _gridList.Length; i++)
            if (_gridList[i].owner.active && checkTouchGrid(i, evt))
                single(i);
    }

    private bool checkTouchGrid(int cell, PointerEvent evt)
    {
        if (!owner.isActiveInScene)
            return false;
        return _touchCheckAction?.Invoke(cell, evt) ?? _gridList[cell].contains(evt.position);
    }

    /// <summary>A copy has neither the model's cells nor its listeners.</summary>
    protected override SceneComponent copy()
    {
        var copy = (GridContainer)base.copy();
        copy.forget();
        return copy;
    }

    protected virtual void forget()
    {
        (_gridList, _gridDataCache, _dataList) = ([], [], new SList<object?>());
        removeListeners();
    }

    /// <summary>Nobody is told anything any more.</summary>
    protected internal virtual void removeListeners()
    {
        _setDataAction = null;
        _touchGridDownAction = _touchGridUpAction = _touchGridCancelAction = null;
        _touchDownAction = _touchUpAction = _touchCancelAction = null;
        _touchCheckAction = null;
    }
}
