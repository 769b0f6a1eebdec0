namespace TarloSystem;

/// <summary>Queries of the dispatch grid. Row 0 is the top; odd and even rows are offset against each other.</summary>
public static partial class DispatchSystemUtils
{
    private static DispatchAreaData? area => GPlayer.data.dispatch.dispatchAreaData;

    public static DispatchCellData? getDispatchCellDataBySerialID(long serialID)
    {
        foreach (DispatchCellData?[]? row in area?.cellDataMap ?? [])
            foreach (DispatchCellData? cell in row ?? [])
                if (cell?.serialID == serialID)
                    return cell;
        Ctrl.errorLog("[DispatchSystemUtils.getDispatchCellDataBySerialID] 获取派遣单元格失败！");
        return null;
    }

    public static (int row, int column) getDispatchCellPos(DispatchCellData cell)
    {
        DispatchCellData?[]?[] grid = area?.cellDataMap ?? [];
        for (int row = 0; row < grid.Length; row++)
            if (grid[row] is { } cells && Array.IndexOf(cells, cell) is var column && column != -1)
                return (row, column);
        return (-1, -1);
    }

    public static SList<DispatchCellData> getAboveDispatchCell(DispatchCellData cell) => getCells(cell, -1);
    public static SList<DispatchCellData> getBelowDispatchCell(DispatchCellData cell) => getCells(cell, 1);

    public static SList<DispatchCellData> getSideDisptchCell(DispatchCellData cell)
    {
        var cells = new SList<DispatchCellData>();
        (int row, int column) = getDispatchCellPos(cell);
        if (row == -1)
            return cells;
        add(cells, row, column - 1);
        add(cells, row, column + 1);
        return cells;
    }

    public static SList<DispatchCellData> getAroundDisptchCell(DispatchCellData cell)
    {
        SList<DispatchCellData> cells = getAboveDispatchCell(cell);
        cells.addAll(getSideDisptchCell(cell));
        cells.addAll(getBelowDispatchCell(cell));
        return cells;
    }

    private static SList<DispatchCellData> getCells(DispatchCellData cell, int rowStep)
    {
        var cells = new SList<DispatchCellData>();
        (int row, int column) = getDispatchCellPos(cell);
        if (row == -1)
            return cells;
        add(cells, row + rowStep, column);
        add(cells, row + rowStep, getSecondColumn(row, column));
        return cells;
    }

    /// <summary>A cell touches two columns of the rows next to its own: the same one, and this.</summary>
    private static int getSecondColumn(int row, int column) => row % 2 == 1 ? column + 1 : column - 1;

    private static void add(SList<DispatchCellData> cells, int row, int column)
    {
        DispatchCellData?[]?[] grid = area!.cellDataMap;
        if (row >= 0 && row < grid.Length && grid[row] is { } line && column >= 0 && column < line.Length && line[column] is { } cell)
            cells.add(cell);
    }

    public static SList<int> getDispatchCellByRow(int row)
    {
        var columns = new SList<int>();
        if (area == null || row < 0 || row >= area.cellDataMap.Length || area.cellDataMap[row] is not { } cells)
            return columns;
        for (int column = 0; column < cells.Length; column++)
            if (cells[column] != null)
                columns.add(column);
        return columns;
    }

    public static SList<long> getWaitAndCollectDispatchCell() => getWorkedCells(state => state is EnumDispatchCellState.waitState or EnumDispatchCellState.collectState);

    public static SList<long> getFinishDispatchCell() => getWorkedCells(state => state == EnumDispatchCellState.finishState);

    private static SList<long> getWorkedCells(Func<int, bool> isWanted)
    {
        var cells = new SList<long>();
        foreach (long id in area?.dispatchSpriteCellList ?? [])
            if (getDispatchCellDataBySerialID(id) is { } cell && isWanted(cell.state))
                cells.add(id);
        return cells;
    }

    public static bool spriteIsDispatchState(long spriteSerialID) => area?.spriteList.contains(spriteSerialID) == true;

    /// <summary>Lets a sprite's work be done at once, for it won't come back to it.</summary>
    internal static void endWork(long spriteSerialID)
    {
        foreach (long id in area?.dispatchSpriteCellList ?? [])
            if (getDispatchCellDataBySerialID(id) is { } cell && cell.spriteSerialID == spriteSerialID)
                (cell.needWaitTime, cell.needCollectTime, cell.startCollectTime) = (0, 1, 0);
    }

    /// <summary>A sprite placed there now would have to wait for the cells below.</summary>
    public static bool isDispatchCellNeedWait(long cellSerialID)
    {
        if (getDispatchCellDataBySerialID(cellSerialID) is not { } cell)
            return false;
        bool isBusy = false;
        foreach (DispatchCellData below in getBelowDispatchCell(cell))
        {
            if (below.state is EnumDispatchCellState.finishState or EnumDispatchCellState.getState)
                return false;
            isBusy |= below.state is EnumDispatchCellState.waitState or EnumDispatchCellState.collectState;
        }
        return isBusy;
    }

    /// <summary>What a cell yields: its drop's kinds, in the amounts of its level. The box gives a multiple.</summary>
    public static SList<RewardData>? getDispatchCellDropResData(long cellSerialID)
    {
        if (getDispatchCellDataBySerialID(cellSerialID) is not { } cell)
            return null;
        int rate = cell.type == EnumDispatchCellType.box ? GConstant.dispatchBoxRate : 1;
        int[][] amounts = GDispatchGridLevelConfig.atLevel(cell.dispatchLevel)?.resNumArr ?? [];
        var rewards = new SList<RewardData>();
        foreach (int[] res in GDispatchGridResConfig.getG(cell.dropID)?.resInfoArr ?? [])
            rewards.add(UserSystemUtils.createReward(res[0], res[1], rate * (amounts.FirstOrDefault(row => row[1] == res[1])?[2] ?? 0)));
        return rewards;
    }

    /// <summary>Somebody is good enough for a cell, at home or not.</summary>
    public static bool hasAbleSprite(int elementType, int leastLevel) => SpriteSystemUtils.getSpriteSerialIdListByEle(elementType).Any(id => isAble(id, leastLevel));

    private static bool isAble(long sprite, int leastLevel) => SpriteSystemUtils.getSpriteDataBySerialId(sprite)!.level >= leastLevel;

    /// <summary>The sprites that may be placed on a cell, the best first.</summary>
    public static SList<long> getSpriteIdList(int elementType, int leastLevel)
    {
        var ids = new SList<long>();
        foreach (long id in SpriteSystemUtils.getSpriteSerialIdListByEle(elementType))
            if (isAble(id, leastLevel) && !spriteIsDispatchState(id))
                ids.add(id);
        ids.sort((a, b) =>
        {
            if (SpriteSystemUtils.getSpriteDataBySerialId(a) is not { } first || SpriteSystemUtils.getSpriteDataBySerialId(b) is not { } second)
                return 0;
            return (second.rare, second.level.v, second.spriteCfgId).CompareTo((first.rare, first.level.v, first.spriteCfgId));
        });
        return ids;
    }
}
