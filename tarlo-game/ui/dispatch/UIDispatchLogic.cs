using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A grid of places where sprites work by themselves. The way begins at its lower end.</summary>
public partial class UIDispatchLogic
{
    private const float _rowStep = 0.75f, _cellHeight = 150, _margin = 16;

    public override void onShow()
    {
        base.onShow();
        model.explainBtn.setClick(_ => BoardExplainLogic.open(EnumExplainType.dispatch));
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
        ItemDispatchCell? last = null;
        for (int row = 0; row < rows.Length; row++)
            for (int column = 0; column < (rows[row]?.Length ?? 0); column++)
                if (rows[row]![column] is { } data)
                {
                    ItemDispatchCell cell = last = ItemDispatchCell.create("none")!;
                    map.addChild(cell);
                    float width = rows[row]!.Length * cell.width + cell.width / 2;
                    cell.setXY((model.width - width) / 2 + cell.width * (column + (row % 2 == 1 ? 0.5f : 0)), top + _cellHeight * _rowStep * row);
                    cell.logic.setInfo(data);
                }
        if (last != null)
            map.scrollPane!.scrollToView(last);
    }

    [BindSysEvent]
    private void onArea(EventRefreshDispatchAreaData evt) => lay();

    [BindSysEvent]
    private void onCell(EventUpdateDispatchCellData evt) => refresh();

    [BindSysEvent]
    private void onQuick(EventQuickDispatchByAdData evt) => refresh();

    /// <summary>A change of one cell opens others.</summary>
    private void refresh()
    {
        foreach (UIObject child in model.dispatchCellMap.children)
            ((ItemDispatchCell)child).logic.refresh();
    }
}
