using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A grid of places where sprites work by themselves. The way begins at its lower end.</summary>
public partial class UIDispatchLogic
{
    private const float _rowStep = 0.75f, _cellHeight = 150, _margin = 60, _explainGap = 20;
    /// <summary>How far a piece of island reaches beyond its cell, to the left and above.</summary>
    private const float _groundLeft = 26, _groundTop = 24;
    private const float _propDepth = 14;
    private const uint _bright = 0xFFFFFFFF, _dim = 0xB8B0D0FF;

    /// <summary>Each cell's element has a piece of island; neighbours grow together.</summary>
    private static readonly string[] _grounds = ["", "fire", "ice", "nature", "earth", "lightning"];
    private static readonly string[] _props = ["ui://UIDispatch/dispatch-flag", "ui://UIDispatch/dispatch-tent", "ui://UIDispatch/dispatch-post"];

    private readonly List<(DispatchCellData cell, Loader ground)> _islands = [];

    public override void onShow()
    {
        base.onShow();
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.dispatch));
        TimeDriver.instance.callLater(laterAsyncScreen);
    }

    public override void onScreenSizeChange()
    {
        base.onScreenSizeChange();
        TimeDriver.instance.callLater(laterAsyncScreen);
    }

    /// <summary>The grid fills what the town's two bars leave free; they are shown after this page.</summary>
    private void laterAsyncScreen()
    {
        if (IsDisposed())
            return;
        model.dispatchCellMap.y = UIPlayerInfoLogic.heightValue;
        model.dispatchCellMap.height = UINavigationLogic.heightValue - UIPlayerInfoLogic.heightValue;
        model.explainBtn.y = UIPlayerInfoLogic.heightValue + _explainGap;
        lay();
    }

    private void lay()
    {
        if (GPlayer.data.dispatch.dispatchAreaData?.cellDataMap is not { } rows)
            return;
        DispatchCellMap map = model.dispatchCellMap;
        map.removeChildren(true);
        // A small grid stands in the middle.
        float top = Math.Max(_margin, (map.height - _cellHeight * (_rowStep * rows.Length + 1 - _rowStep)) / 2);
        var cells = new List<ItemDispatchCell>();
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < (rows[row]?.Length ?? 0); column++)
                if (rows[row]![column] is { } data)
                {
                    ItemDispatchCell cell = ItemDispatchCell.create("none")!;
                    cells.Add(cell);
                    float width = rows[row]!.Length * cell.width + cell.width / 2;
                    cell.setXY((model.width - width) / 2 + cell.width * (column + (row % 2 == 1 ? 0.5f : 0)), top + _cellHeight * _rowStep * row);
                    cell.logic.setInfo(data);
                }
        // All grounds lie behind all cells, the upper rows first.
        _islands.Clear();
        foreach (ItemDispatchCell cell in cells)
        {
            DispatchCellData data = cell.logic.cell!;
            _islands.Add((data, addPicture(map, "ui://UIDispatch/dispatch-ground-" + _grounds[data.elementType], cell.x - _groundLeft, cell.y - _groundTop)));
        }
        addProps(map, cells);
        foreach (ItemDispatchCell cell in cells)
            map.addChild(cell);
        tintGrounds();
        if (cells.Count > 0)
            map.scrollPane!.scrollToView(cells[^1]);
    }

    private static Loader addPicture(Component map, string url, float x, float y)
    {
        var picture = new Loader { touchable = false, url = url };
        picture.setXY(x, y);
        map.addChild(picture);
        return picture;
    }

    /// <summary>Things stand on upper corners that no other cell touches.</summary>
    private static void addProps(Component map, List<ItemDispatchCell> cells)
    {
        List<ItemDispatchCell> free = cells.FindAll(cell => !cells.Exists(other => other.y < cell.y && other.y > cell.y - _cellHeight && Math.Abs(other.x - cell.x) < cell.width));
        for (int i = 0; i < _props.Length && i < free.Count; i++)
        {
            ItemDispatchCell cell = free[i * (free.Count - 1) / (_props.Length - 1)];
            Loader prop = addPicture(map, _props[i], 0, 0);
            prop.setXY(cell.x + (cell.width - prop.width) / 2, cell.y - prop.height + _propDepth);
        }
    }

    /// <summary>Where nobody can go yet, or has been, the land lies in the shade.</summary>
    private void tintGrounds()
    {
        foreach ((DispatchCellData cell, Loader ground) in _islands)
            ground.color = cell.state is EnumDispatchCellState.lockState or EnumDispatchCellState.getState ? _dim : _bright;
    }

    [BindSysEvent]
    private void onRefreshDispatchArea(EventRefreshDispatchAreaData evt) => lay();

    [BindSysEvent]
    private void onUpdateDispatchCell(EventUpdateDispatchCellData evt) => refresh();

    [BindSysEvent]
    private void onQuickDispatch(EventQuickDispatchByAdData evt) => refresh();

    /// <summary>A change of one cell opens others.</summary>
    private void refresh()
    {
        foreach (ItemDispatchCell cell in model.dispatchCellMap.children.OfType<ItemDispatchCell>())
            cell.logic.updateState();
        tintGrounds();
    }
}
