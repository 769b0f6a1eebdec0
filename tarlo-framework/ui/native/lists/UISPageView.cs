/*
 * Joins a paged list component to elements of class T, one on each cell. On init it takes the
 * SPageView from the object, lets it set itself up, and then has the base class make the elements
 * and hook into the list's touch events. Nearly everything else is handed straight on to the page
 * view, so init has to run before it is used. Data is announced by cell number, which getGrid of
 * the base class turns into an element.
 */
using Tarlo.Host;

namespace TarloEngine.Native;

/// <summary>A list of pages with an element of a class on each cell.</summary>
public sealed class UISPageView<T> : UIGridContainer<T> where T : UIObject, new()
{
    private SPageView _pageView = null!;

    public UISPageView() => type = UIElementType.SPageView;

    public SPageView pageView => _pageView;
    public int page => _pageView.page;

    public override void init(SceneObject obj)
    {
        base.init(obj);
        _pageView = obj.get<SPageView>()!;
        // Comes before initGrids, which makes as many elements as the list has cells at that
        // moment.
        _pageView.init();
        initGrids(_pageView);
    }

    /// <summary>Gets the cell and the index of its data.</summary>
    public void setDataAction(Action<int, int>? action) => _pageView.setDataAction(action);

    public void setDataList<D>(SList<D> list) => _pageView.setDataList(list);
    public int getGridDataIndex(int cell) => _pageView.getGridDataIndex(cell);
    public object? getGridData(int cell) => _pageView.getGridData(cell);
    /// <summary>
    /// For an element that isn't on a cell, getGridIndex gives -1, and that is what the page view
    /// is asked for.
    /// </summary>
    public int getGridDataIndexByGrid(T grid) => _pageView.getGridDataIndex(getGridIndex(grid));
    public object? getGridDataByGrid(T grid) => _pageView.getGridData(getGridIndex(grid));
    public void refreshGridDatas() => _pageView.refreshGridData();
    public void resetGridDatas() => _pageView.resetGridData();
    public void resetToInitPos() => _pageView.resetToInitPos();
    public void setGridTouchDownAction(Action<int>? action) => _pageView.setGridTouchDownAction(action);
    public void setGridTouchUpAction(Action<int>? action) => _pageView.setGridTouchUpAction(action);
    public void setGridTouchCancleAction(Action<int>? action) => _pageView.setGridTouchCancelAction(action);
    public void setCheckTouchAction(Func<int, PointerEvent, bool>? action) => _pageView.setCheckGridTouchAction(action);
    public void setNextPage(bool immediately) => _pageView.setNextPage(immediately);
    public void setPrevPage(bool immediately) => _pageView.setPrevPage(immediately);
    public void setChangePageCallBack(Action<int>? action) => _pageView.setChangePageCallBack(action);
}
