using Tarlo.Host;
using Tarlo.Native;

namespace TarloEngine.Native;

/// <summary>
/// A list that scrolls over any number of data with as many cells as cover its view. A vertical one scrolls from 0
/// towards negative positions, a horizontal one towards positive ones.
/// </summary>
public partial class SScrollView : GridContainer
{
    // ---- what the layout sets ----

    /// <summary>The columns of a vertical list, the rows of a horizontal one.</summary>
    public int _rowOrColumn = 1;
    /// <summary>Begins anew behind its end.</summary>
    public bool _loop;
    /// <summary>How far it can be pulled past its ends, in percent of the view.</summary>
    public float _maxOutDistancePercent = 15;
    public int maskType;
    /// <summary>From the last step of the finger to the speed of the fling.</summary>
    public float SpeedRatio = 1;
    /// <summary>Slower than this nothing is flung.</summary>
    public float SpeedBegin = 1;
    public float SpeedEnd = 0.5f;
    public float SpeedMax = 300;
    /// <summary>The share of the speed that each frame takes.</summary>
    public float SpeedDis = 0.1f;
    /// <summary>What each frame takes beyond an end.</summary>
    public float OutSpeedDis = 1;
    /// <summary>The longest way back from beyond an end, in milliseconds.</summary>
    public int BackTime = 400;
    /// <summary>Comes to rest at whole lines.</summary>
    public bool AlignGrid;
    /// <summary>The milliseconds for each line of the way there.</summary>
    public int AlignTime = 100;
    public int ScrollLogicDistance = 10;
    /// <summary>Cells fade near the far edge.</summary>
    public bool NeedChangeAlpha;
    public int ChangeAlphaLen = 20;

    protected float _scrollPos;
    private float _maxRealPos, _minRealPos, _maxOutDistance, _dataViewDistance, _scrollBarDistancePer;
    private bool _init;
    private int _curPage, _pageGridNum;
    private Action<int>? _newPageAction;
    private Action<float, float>? _progressChangeAction;
    private Action<float>? _scrollChangeAction;
    private Action? _endAction;
    private CanvasGroup?[] _gridCanvasGroups = [];

    private float space => isVertical ? _verticalSpace : _horizontalSpace;
    private int cellsInLine => isVertical ? _column : _row;
    /// <summary>Of the cells that there are: the view may have grown since they were made.</summary>
    private int cellLines => _gridList.Length / cellsInLine;
    private int dataLines => (_dataList.size() + cellsInLine - 1) / cellsInLine;

    public float getScrollPosion => _scrollPos;
    public float getScrollDistance => _dataViewDistance;
    public int getRowOrColumn => _rowOrColumn;
    public bool IsLoop { get => _loop; set => _loop = value; }

    public float maxOutDistancePercent
    {
        get => _maxOutDistancePercent;
        set
        {
            _maxOutDistancePercent = value;
            resetScrollLimit();
        }
    }

    /// <summary>Gets how much has been scrolled, and the share in sight, both from 0 to 1.</summary>
    public void setProgressChangeAction(Action<float, float>? action) => _progressChangeAction = action;

    public void setScrollPosChangeAction(Action<float>? action) => _scrollChangeAction = action;

    /// <summary>Runs when a fling has ended.</summary>
    public void setEndAction(Action? action) => _endAction = action;

    // ---- cells ----

    protected override void start() => init();

    public void init()
    {
        if (_init)
            return;
        _init = true;
        if (SpeedDis > 0.5f)
            SpeedDis = 0.1f;
        reMake();
    }

    public void reMake()
    {
        initContainer();
        initGrid();
        clearDataCache();
        resetScrollLimit();
        if (NeedChangeAlpha)
            _gridCanvasGroups = Array.ConvertAll(_gridList, cell => cell.owner.get<CanvasGroup>());
        setScrollPos(0, true);
    }

    public override void resize()
    {
        base.resize();
        resetScrollLimit();
    }

    protected override void doPreInitGrid(bool isVertical)
    {
        int lines = pitch > 0 ? (int)MathF.Ceiling(viewLength / pitch) + 1 : 0;
        int across = Math.Max(1, _rowOrColumn);
        (_row, _column) = isVertical ? (lines, across) : (across, lines);
    }

    private void resetScrollLimit()
    {
        // A looping list repeats after its last line with the gap behind it.
        float length = _loop ? pitch * dataLines : Math.Max(pitch * dataLines - space - viewLength, 0);
        (_minRealPos, _maxRealPos) = isVertical ? (-length, 0f) : (0f, length);
        _dataViewDistance = length;
        _maxOutDistance = _maxOutDistancePercent / 100 * viewLength;
        _scrollBarDistancePer = viewLength / (viewLength + length);
    }

    protected override void doSetDataList()
    {
        resetScrollLimit();
        clearDataCache();
        setScrollPos(_scrollPos, true);
        if (!_isTouching && Math.Abs(_touchSpeed) < 0.1f)
            checkAndBack();
    }

    // ---- moving ----

    public void setScrollPosion(float pos) => setScrollPos(pos, true);

    public void setScrollPos(float pos, bool needCallback)
    {
        if (_loop)
            _scrollPos = _dataViewDistance > 0 ? positionAt(MathUtils.absMode(distanceOf(pos), _dataViewDistance)) : 0;
        else
        {
            _scrollPos = Math.Clamp(pos, _minRealPos - _maxOutDistance, _maxRealPos + _maxOutDistance);
            refreshPage(true);
        }
        for (int i = 0; i < _gridList.Length; i++)
            refreshGrid(i);
        if (!needCallback)
            return;
        _progressChangeAction?.Invoke(_dataViewDistance > 0 ? Math.Clamp(distanceOf(_scrollPos) / _dataViewDistance, 0, 1) : 0, _scrollBarDistancePer);
        _scrollChangeAction?.Invoke(_scrollPos);
    }

    /// <summary>Moves to a share of the whole way.</summary>
    public void setScrollProgress(float progress, bool needCallback) =>
        setScrollPos(positionAt(_dataViewDistance * progress), needCallback);

    public void refreshGridData()
    {
        clearDataCache();
        setScrollPos(_scrollPos, true);
    }

    public void resetGridData()
    {
        clearDataCache();
        setScrollPos(0, true);
    }

    public void resetToInitPos() => setScrollPos(0, true);

    /// <summary>Puts a cell at the line that it has to show now, and fills it when that is another one.</summary>
    private void refreshGrid(int cell)
    {
        float shown = _loop ? _scrollPos : Math.Clamp(_scrollPos, _minRealPos, _maxRealPos);
        int cellLine = cell / cellsInLine, first = (int)MathF.Floor(distanceOf(shown) / pitch);
        int line = cellLine + cellLines * (int)MathF.Floor((float)(first - cellLine - 1 + cellLines) / cellLines);
        // With the true position, so that a list pulled past its end shows its gap.
        Vector2 place = _gridList[cell].anchoredPosition;
        _gridList[cell].anchoredPosition = isVertical ? place with { y = -pitch * line - _scrollPos } : place with { x = pitch * line - _scrollPos };

        int count = _dataList.size();
        if (_loop && count > 0)
            line = MathUtils.absMod(line, dataLines);
        int index = cell % cellsInLine + cellsInLine * line;
        setData(cell, index < count ? index : -1);
        if (NeedChangeAlpha && cell < _gridCanvasGroups.Length && _gridCanvasGroups[cell] is { } group)
            group.alpha = Math.Clamp((viewLength - distanceOf(isVertical ? _gridList[cell].anchoredPosition.y : _gridList[cell].anchoredPosition.x)) / ChangeAlphaLen, 0, 1);
    }

    // ---- pages ----

    /// <summary>Tells whenever the far edge of the view comes to another page of so many lines.</summary>
    public void setPageNum(int pageNum, Action<int>? callBack)
    {
        if (_loop)
        {
            Ctrl.errorLog("循环滚动条不支持页数");
            return;
        }
        _pageGridNum = pageNum;
        _newPageAction = callBack;
        refreshPage(false);
    }

    private void refreshPage(bool isCallBack)
    {
        if (_newPageAction == null || _pageGridNum <= 0)
            return;
        int page = (int)MathF.Floor((distanceOf(Math.Clamp(_scrollPos, _minRealPos, _maxRealPos)) + viewLength) / (pitch * _pageGridNum));
        bool isNew = page != _curPage;
        _curPage = page;
        if (isCallBack && isNew)
            _newPageAction(page);
    }
}
