/*
 * Binds a scrolling list component to elements of class T and turns the list's data events into
 * calls that can receive the element itself. The list tells onSetDataAction which cell shows which
 * data, and that picks one of three stored callbacks. The carousel variant also listens for the
 * end of a scroll and then has its component bring the middle cell exactly to the centre. init has
 * to run before whatever reaches for the component, while the data callbacks are only stored here
 * and may be set earlier.
 */
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>A scrolling list with an element of a class on each cell.</summary>
public abstract class UIScrollList<T, L> : UIGridContainer<T> where T : UIObject, new() where L : SScrollView
{
    private Action<int, int>? _setDataIndexAction;
    private Action<T, object?>? _setDataAction;
    private Action<T, int>? _setDataActionWithIndex;
    private L _scrollView = null!;

    public L scrollView => _scrollView;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        _scrollView = obj.get<L>()!;
        _scrollView.init();
        initGrids(_scrollView);
        // Registered after initGrids, so that the elements exist by the time the list asks for
        // data.
        _scrollView.setDataAction(onSetDataAction);
    }

    /// <summary>
    /// At most one callback runs, even when several are set: element with data comes first, then
    /// element with index, and cell with index last. If the first and the last are both set and
    /// cell 2 shows data 7, only the first hears of it, with the element of cell 2.
    /// </summary>
    private void onSetDataAction(int cell, int dataIndex)
    {
        if (_setDataAction != null)
            _setDataAction(getGrid(cell)!, _scrollView.getGridData(cell));
        else if (_setDataActionWithIndex != null)
            _setDataActionWithIndex(getGrid(cell)!, dataIndex);
        else
            _setDataIndexAction?.Invoke(cell, dataIndex);
    }

    /// <summary>Gets the cell and the index of its data.</summary>
    public void setDataAction(Action<int, int>? action) => _setDataIndexAction = action;

    /// <summary>
    /// Setting null here lets the next callback in the order of onSetDataAction have its turn.
    /// </summary>
    public void setDataAction(Action<T, object?>? action) => _setDataAction = action;
    public void setDataActionWithIndex(Action<T, int>? action) => _setDataActionWithIndex = action;

    public void setDataList<D>(SList<D> list) => _scrollView.setDataList(list);
    public int getGridDataIndex(int cell) => _scrollView.getGridDataIndex(cell);
    public object? getGridData(int cell) => _scrollView.getGridData(cell);
    public int getGridDataIndexByGrid(T grid) => _scrollView.getGridDataIndex(getGridIndex(grid));
    public object? getGridDataByGrid(T grid) => _scrollView.getGridData(getGridIndex(grid));
    public void refreshGridDatas() => _scrollView.refreshGridData();
    public void resetGridDatas() => _scrollView.resetGridData();
    public void resetToInitPos() => _scrollView.resetToInitPos();
    public void setGridTouchDownAction(Action<int>? action) => _scrollView.setGridTouchDownAction(action);
    public void setGridTouchUpAction(Action<int>? action) => _scrollView.setGridTouchUpAction(action);
    public void setGridTouchCancleAction(Action<int>? action) => _scrollView.setGridTouchCancelAction(action);
    public void setCheckGridTouchAction(Func<int, PointerEvent, bool>? action) => _scrollView.setCheckGridTouchAction(action);
    public void setProgressChangeAction(Action<float, float>? action) => _scrollView.setProgressChangeAction(action);
    public void setScrollProgress(float progress, bool needCallback) => _scrollView.setScrollProgress(progress, needCallback);
    public void setPageNum(int pageNum, Action<int>? callBack) => _scrollView.setPageNum(pageNum, callBack);
}

public sealed class UISScrollView<T> : UIScrollList<T, SScrollView> where T : UIObject, new()
{
    public UISScrollView() => type = UIElementType.SScrollView;
}

/// <summary>The same as a carousel, which brings a cell to the middle after each fling.</summary>
public sealed class UISScrollViewFake3D<T> : UIScrollList<T, SScrollViewFake3D> where T : UIObject, new()
{
    /// <summary>Runs when a cell has come to rest in the middle.</summary>
    public Action? completeAction;

    public UISScrollViewFake3D() => type = UIElementType.SScrollViewFake3D;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        // Has to follow base.init, which is what sets scrollView.
        scrollView.setEndAction(SetScrollCallback);
    }

    /// <summary>
    /// completeAction is read on each call, so one that was set after init is used as well. If the
    /// cell already stands in the middle there is no tween and it runs before this returns; if no
    /// cell is near the middle it doesn't run.
    /// </summary>
    public void SetScrollCallback() => scrollView.SetScrollBack(completeAction);

    public int GetCurrentGridIndex() => scrollView.GetCurrentGridIndex();
}
