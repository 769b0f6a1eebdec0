namespace TarloEngine.Native;

/// <summary>A list cut into pages. A swipe turns to the next one or springs back; there is no fling.</summary>
public partial class SPageView : GridContainer
{
    // ---- what the layout sets ----

    /// <summary>The gap between two pages.</summary>
    public float _pageSpace;
    /// <summary>The first page follows the last.</summary>
    public bool _loop = true;
    /// <summary>The longest way back from beyond an end, in milliseconds.</summary>
    public int BackTime = 400;
    public int ChangePageTime = 100;
    /// <summary>The share of the view that a finger moves before its release turns the page.</summary>
    public float ChangePageDistancePer = 0.2f;
    /// <summary>The share that turns it without a release.</summary>
    public float AutoChangePageDistancePer = 0.5f;
    public float ScrollLogicDistance = 10;

    private int _totalPage, _curPage;
    private float _scrollPos, _pageAddSpace, _maxRealPos, _minRealPos, _maxOutDistance;
    private float _changePageDistance, _autoChangePageDistance;
    private bool _init;
    private Action<int>? _newPageAction;

    private int pageLines => isVertical ? _row : _column;
    private int cellsInLine => isVertical ? _column : _row;
    private float pagePitch => pageLines * pitch + _pageAddSpace;

    public int page => _curPage;
    public int totalPage => _totalPage;

    public void setChangePageCallBack(Action<int>? action) => _newPageAction = action;

    public void setChangePageDistancePer(float value) => _changePageDistance = viewLength * value;

    public void setAutoChangePageDistancePer(float value) => _autoChangePageDistance = viewLength * value;

    // ---- cells ----

    protected override void start() => init();

    public void init()
    {
        if (_init)
            return;
        _init = true;
        initContainer();
        initGrid();
        setChangePageDistancePer(ChangePageDistancePer);
        setAutoChangePageDistancePer(AutoChangePageDistancePer);
        clearDataCache();
        resetScrollLimit();
        setScrollPos(0);
    }

    public void changeGridElement()
    {
        _init = false;
        init();
    }

    protected override void doPreInitGrid(bool isVertical) => _pageAddSpace = _pageSpace - (isVertical ? _verticalSpace : _horizontalSpace);

    /// <summary>A page and a spare line.</summary>
    protected override int getGridNum(bool isVertical) => cellsInLine * (pageLines + 1);

    private void resetScrollLimit()
    {
        int inPage = _row * _column;
        _totalPage = Math.Max(1, (_dataList.size() + inPage - 1) / inPage);
        float length = pagePitch * (_totalPage - 1 + (_loop ? 1 : 0));
        (_minRealPos, _maxRealPos) = isVertical ? (-length, 0f) : (0f, length);
        _maxOutDistance = viewLength;
    }

    protected override void doSetDataList()
    {
        resetScrollLimit();
        clearDataCache();
        turnTo(Math.Min(_curPage, _totalPage - 1));
        setScrollPos(_scrollPos);
        if (!_isTouching)
            checkAndBack();
    }

    public void refreshGridData()
    {
        clearDataCache();
        setScrollPos(_scrollPos);
    }

    public void resetGridData()
    {
        refreshGridData();
        setPage(0, false);
    }

    public void resetToInitPos() => setPage(0, false);

    // ---- moving ----

    public void setScrollPos(float pos)
    {
        float length = _maxRealPos - _minRealPos;
        if (!_loop)
            _scrollPos = Math.Clamp(pos, _minRealPos - _maxOutDistance, _maxRealPos + _maxOutDistance);
        else
            _scrollPos = length > 0 ? positionAt(MathUtils.absMode(distanceOf(pos), length)) : 0;
        for (int i = 0; i < _gridList.Length; i++)
            refreshGrid(i);
    }

    /// <summary>Puts a cell at the line that it has to show now, and fills it when that is another one.</summary>
    private void refreshGrid(int cell)
    {
        int lines = pageLines, cellLine = cell / cellsInLine;
        float distance = distanceOf(_loop ? _scrollPos : Math.Clamp(_scrollPos, _minRealPos, _maxRealPos));
        int shownPage = (int)MathF.Floor(distance / pagePitch), lineInPage = (int)MathF.Floor((distance - pagePitch * shownPage) / pitch);
        int first = lines * shownPage + Math.Min(lines, lineInPage);
        int slot = MathUtils.absMod(cellLine - first, lines + 1);
        int gaps = shownPage + (slot >= lines * (shownPage + 1) - first ? 1 : 0);
        float place = pitch * (first + slot) + _pageAddSpace * gaps;
        _gridList[cell].anchoredPosition = isVertical
            ? _gridList[cell].anchoredPosition with { y = -place - _scrollPos }
            : _gridList[cell].anchoredPosition with { x = place - _scrollPos };

        int count = _dataList.size(), index = indexOf(cell % cellsInLine, first + slot);
        setData(cell, index < count ? index : -1);
    }

    /// <summary>Pages are filled row by row, whichever way they follow each other.</summary>
    private int indexOf(int inLine, int line)
    {
        int inPage = _row * _column, page = line / pageLines;
        if (_loop)
            page %= _totalPage;
        int row = isVertical ? line % pageLines : inLine, column = isVertical ? inLine : line % pageLines;
        return page * inPage + row * _column + column;
    }

    // ---- pages ----

    public void setNextPage(bool immediately)
    {
        if (_curPage < _totalPage - 1)
            setPage(_curPage + 1, immediately);
    }

    public void setPrevPage(bool immediately)
    {
        if (_curPage > 0)
            setPage(_curPage - 1, immediately);
    }

    private void turnTo(int page)
    {
        if (page == _curPage)
            return;
        _curPage = page;
        _newPageAction?.Invoke(page);
    }

    public void setPage(int page, bool immediately)
    {
        int target = _loop ? MathUtils.absMod(page, _totalPage) : Math.Clamp(page, 0, _totalPage - 1);
        turnTo(target);
        float place = positionAt(pagePitch * (_loop ? page : target));
        Tween.normal.kill(_changePageTweenIndex);
        _changePageTweenIndex = -1;
        if (immediately)
        {
            setScrollPos(place);
            return;
        }
        float round = _maxRealPos - _minRealPos, nearest = place;
        if (_loop)
            foreach (float other in (ReadOnlySpan<float>)[place + round, place - round])
                if (Math.Abs(other - _scrollPos) < Math.Abs(nearest - _scrollPos))
                    nearest = other;
        if (nearest == _scrollPos)
            return;
        _changePageTweenIndex = Tween.normal.create(_scrollPos, nearest, ChangePageTime, setScrollPos, () => _changePageTweenIndex = -1, EaseType.Linear);
    }
}
