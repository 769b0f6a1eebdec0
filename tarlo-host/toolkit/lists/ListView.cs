using System.Numerics;
using Tarlo.Layout;

namespace Tarlo.Toolkit;

/// <summary>
/// A list of cells. Cells that are too many rest in its pool and keep their class and handlers. A virtual list
/// has only the cells that can be seen, and renders them again as they move on to other items.
/// </summary>
public sealed class ListView : Component
{
    private readonly List<UIObject> _pool = [];
    private readonly Dictionary<int, UIObject> _cells = [];
    private Vector4 _margin;
    private Vector2 _cellSize, _contentSize;
    private int _numItems;
    private bool _isVirtual, _isLaidOut, _isStale;

    /// <summary>Fills a cell: its index and the cell.</summary>
    public Action<int, UIObject>? itemRenderer;

    /// <summary>The address of the component that new cells are made from.</summary>
    public string defaultItem = "";

    public ListFlow flow;
    public float gapX, gapY;

    /// <summary>The number of cells in a grid's row; 0 is as many as fit.</summary>
    public int lineCount;

    public AlignX align;
    public AlignY alignY;

    /// <summary>Invisible cells leave no gap.</summary>
    public bool foldInvisibleItems;

    /// <summary>A tap on a cell, which is the data.</summary>
    public readonly EventSlot onClickItem = new();

    /// <summary>The number of items. Setting it renders them at once.</summary>
    public int numItems
    {
        get => _isVirtual ? _numItems : numChildren;
        set
        {
            if (isDisposed)
                return;
            if (_isVirtual)
            {
                _numItems = value;
                refreshVirtualList();
                return;
            }
            while (numChildren > value)
                removeChildToPoolAt(numChildren - 1);
            while (numChildren < value && addItemFromPool() != null) { }
            for (int i = 0; i < numChildren; i++)
                render(i, getChildAt(i)!);
            layout();
        }
    }

    /// <summary>From now on only the cells that can be seen exist.</summary>
    public void setVirtual()
    {
        if (_isVirtual)
            return;
        _isVirtual = true;
        if (scrollPane == null)
            setScroll(flow == ListFlow.Row ? ScrollMode.Horizontal : ScrollMode.Vertical);
        removeChildrenToPool();
    }

    /// <summary>Renders all cells in view again.</summary>
    public void refreshVirtualList()
    {
        _isStale = true;
        layout();
    }

    /// <summary>The item that a cell shows; -1 for a cell that isn't the list's.</summary>
    public int itemIndexOf(UIObject cell)
    {
        if (!_isVirtual)
            return getChildIndex(cell);
        foreach (var (index, shown) in _cells)
            if (shown == cell)
                return index;
        return -1;
    }

    // ---- cells ----

    /// <summary>Adds a rested or new cell at the end; null when its component isn't there.</summary>
    public UIObject? addItemFromPool(string? url = null)
    {
        UIObject? cell = takeCell(url ?? defaultItem);
        return cell == null ? null : addChild(cell);
    }

    public void removeChildToPoolAt(int index)
    {
        if (getChildAt(index) is not { } cell)
            return;
        removeChild(cell);
        _pool.Add(cell);
    }

    public void removeChildrenToPool()
    {
        while (numChildren > 0)
            removeChildToPoolAt(numChildren - 1);
        _cells.Clear();
    }

    /// <summary>A mistake in one cell is told, and the others are still filled.</summary>
    private void render(int index, UIObject cell)
    {
        if (itemRenderer != null)
            Guard.run(itemRenderer, index, cell);
    }

    private UIObject? takeCell(string url)
    {
        ItemLayout? wanted = UIPackage.getItemByUrl(url)?.layout;
        int rested = _pool.FindLastIndex(cell => cell.item == wanted);
        if (rested < 0)
            return UIFactory.create(url);
        UIObject found = _pool[rested];
        _pool.RemoveAt(rested);
        return found;
    }

    // ---- scrolling and size ----

    /// <summary>Brings a cell into view, together with the margin around it: the first cell shows the list's very beginning.</summary>
    public void scrollToView(int index)
    {
        layout();
        if (scrollPane == null || index < 0 || index >= numItems)
            return;
        UIObject? cell = _isVirtual ? null : getChildAt(index);
        Vector2 place = cell == null ? placeOf(index, cellsInLine()) : new Vector2(cell.x, cell.y);
        Vector2 size = cell == null ? _cellSize : new Vector2(cell.width, cell.height);
        scrollPane.scrollToView(place - new Vector2(_margin.X, _margin.Y), size + new Vector2(_margin.X + _margin.Z, _margin.Y + _margin.W));
        layout();
    }

    /// <summary>Takes the size of its first cells, all of them unless told otherwise.</summary>
    public void resizeToFit(int count = int.MaxValue)
    {
        layout();
        Vector2 size = Vector2.Zero;
        if (_isVirtual)
        {
            int line = cellsInLine();
            for (int i = 0; i < Math.Min(count, _numItems); i++)
                size = Vector2.Max(size, placeOf(i, line) + _cellSize);
        }
        else
            for (int i = 0; i < Math.Min(count, numChildren); i++)
                if (getChildAt(i) is { visible: true } cell)
                    size = Vector2.Max(size, new Vector2(cell.x + cell.width, cell.y + cell.height - shiftY));
        setSize(flow == ListFlow.Row ? size.X + _margin.Z : width, flow == ListFlow.Row ? height : size.Y + _margin.W);
    }

    internal override Vector2 contentSize
    {
        get
        {
            if (!_isVirtual)
                layout();
            return _contentSize;
        }
    }

    internal override void orderChanged()
    {
        base.orderChanged();
        _isLaidOut = false;
    }

    protected override void onSizeChanged()
    {
        base.onSizeChanged();
        _isLaidOut = false;
    }

    internal override void childChanged() => _isLaidOut = false;

    protected override void placeChildren() => layout();

    /// <summary>Places the cells; a virtual list also chooses and renders them.</summary>
    public void layout()
    {
        if (_isVirtual)
            layoutVirtual();
        else if (!_isLaidOut)
            layoutAll();
        _isLaidOut = true;
    }

    private void layoutAll()
    {
        List<UIObject> shown = [.. children.Where(cell => !foldInvisibleItems || cell.visible)];
        float x = _margin.X, y = _margin.Y, lineSize = 0;
        int inLine = 0, lineStart = 0;
        _contentSize = Vector2.Zero;
        for (int i = 0; i < shown.Count; i++)
        {
            UIObject cell = shown[i];
            bool isFull = flow == ListFlow.Grid && inLine > 0
                && (lineCount > 0 ? inLine >= lineCount : x + cell.width > width - _margin.Z + 0.5f);
            if (isFull)
            {
                alignLine(shown, lineStart, i, x - gapX);
                x = _margin.X;
                y += lineSize + gapY;
                lineSize = 0;
                inLine = 0;
                lineStart = i;
            }
            cell.setXY(x, y);
            _contentSize = Vector2.Max(_contentSize, new Vector2(x + cell.width + _margin.Z, y + cell.height + _margin.W));
            if (flow == ListFlow.Column)
            {
                alignLine(shown, i, i + 1, x + cell.width);
                y += cell.height + gapY;
                continue;
            }
            x += cell.width + gapX;
            lineSize = Math.Max(lineSize, cell.height);
            inLine++;
        }
        if (flow != ListFlow.Column)
            alignLine(shown, lineStart, shown.Count, x - gapX);
        foreach (UIObject cell in shown)
            cell.y += shiftY;
    }

    /// <summary>How far few cells stand below the upper edge.</summary>
    private float shiftY => alignY == AlignY.Top || _contentSize.Y >= height ? 0 : (height - _contentSize.Y) / (alignY == AlignY.Middle ? 2 : 1);

    private void alignLine(List<UIObject> cells, int start, int end, float right)
    {
        float room = width - _margin.Z - right;
        if (align == AlignX.Left || room <= 0)
            return;
        for (int i = start; i < end; i++)
            cells[i].x += align == AlignX.Center ? room / 2 : room;
    }

    // ---- virtual lists: all cells have the size of the default item ----

    private int cellsInLine()
    {
        if (flow != ListFlow.Grid)
            return flow == ListFlow.Row ? int.MaxValue : 1;
        return lineCount > 0 ? lineCount : Math.Max(1, (int)((width - _margin.X - _margin.Z + gapX + 0.5f) / (_cellSize.X + gapX)));
    }

    private Vector2 placeOf(int index, int line)
    {
        float room = flow == ListFlow.Row ? 0 : width - _margin.X - _margin.Z - Math.Min(line, Math.Max(1, _numItems)) * (_cellSize.X + gapX) + gapX;
        float left = align == AlignX.Left || room < 0 ? 0 : align == AlignX.Center ? room / 2 : room;
        return new Vector2(_margin.X + left + index % line * (_cellSize.X + gapX), _margin.Y + index / line * (_cellSize.Y + gapY));
    }

    private void layoutVirtual()
    {
        if (UIPackage.getItemByUrl(defaultItem) is not { } item)
            return;
        _cellSize = Vector2.Max(Vector2.One, new Vector2(item.layout.width, item.layout.height));
        int line = cellsInLine();
        _contentSize = _numItems == 0 ? Vector2.Zero
            : placeOf(_numItems - 1, line) + _cellSize + new Vector2(_margin.Z, _margin.W);
        if (_isStale)
            scrollPane!.keepInside();

        int first, last;
        if (flow == ListFlow.Row)
        {
            first = (int)((scrollPane!.x - _margin.X) / (_cellSize.X + gapX));
            last = (int)((scrollPane.x + width - _margin.X) / (_cellSize.X + gapX)) + 1;
        }
        else
        {
            first = (int)((scrollPane!.y - _margin.Y) / (_cellSize.Y + gapY)) * line;
            last = ((int)((scrollPane.y + height - _margin.Y) / (_cellSize.Y + gapY)) + 1) * line;
        }
        first = Math.Clamp(first, 0, _numItems);
        last = Math.Clamp(last, first, _numItems);

        bool isStale = _isStale;
        _isStale = false;
        rest(first, last);
        for (int index = first; index < last; index++)
        {
            bool isNew = !_cells.TryGetValue(index, out UIObject? cell);
            if (isNew)
            {
                cell = takeCell(defaultItem);
                if (cell == null)
                    return;
                _cells.Add(index, cell);
                addChild(cell);
            }
            Vector2 place = placeOf(index, line);
            cell!.setXY(place.X, place.Y);
            if (isNew || isStale)
            {
                render(index, cell);
                // The renderer has changed the list itself.
                if (_isStale || isDisposed)
                    return;
            }
        }
    }

    private void rest(int first, int last)
    {
        List<int>? gone = null;
        foreach (int index in _cells.Keys)
            if (index < first || index >= last)
                (gone ??= []).Add(index);
        if (gone == null)
            return;
        foreach (int index in gone)
        {
            UIObject cell = _cells[index];
            _cells.Remove(index);
            removeChild(cell);
            _pool.Add(cell);
        }
    }

    // ---- building ----

    public override void Setup_BeforeAdd(ChildLayout data, int position)
    {
        var layout = (ListLayout)data;
        defaultItem = layout.item;
        flow = layout.flow;
        gapX = layout.gapX;
        gapY = layout.gapY;
        lineCount = layout.line;
        align = layout.align;
        alignY = layout.alignY;
        foldInvisibleItems = layout.fold;
        clip = layout.clip;
        _margin = new Vector4(layout.marginLeft, layout.marginTop, layout.marginRight, layout.marginBottom);
        setScroll(layout.scroll);
        for (int i = 0; i < layout.rows.Count; i++)
            addChild(buildChild(layout.rows[i], i));
    }

    public override void Dispose()
    {
        if (isDisposed)
            return;
        base.Dispose();
        _pool.ForEach(cell => cell.Dispose());
        _pool.Clear();
    }
}
