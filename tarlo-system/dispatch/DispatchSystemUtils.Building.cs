namespace TarloSystem;

// Making a grid: row by row from the bottom up, so that every cell can be reached.
public static partial class DispatchSystemUtils
{
    private const int _columnWeight = 10, _fullRow = 4;

    public static void initDispatchArea()
    {
        var fresh = new DispatchAreaData { cellDataMap = new DispatchCellData?[]?[GConstant.dispatchFloorNum] };
        GPlayer.data.dispatch.dispatchAreaData = fresh;
        createDispatchMap(fresh.cellDataMap);
    }

    public static void createDispatchMap(DispatchCellData?[]?[] grid)
    {
        createDispatchMapCells(grid);
        checkDispatchMap(grid);
        initDispatchCellInfo(grid);
    }

    private static void createDispatchMapCells(DispatchCellData?[]?[] grid)
    {
        int most = GConstant.dispatchFloorCellNum[1];
        for (int row = grid.Length - 1; row >= 0; row--)
        {
            grid[row] = new DispatchCellData?[most + 1];
            int count = MathUtils.randomRange2(GConstant.dispatchFloorCellNum[0], most);
            var columns = new IntList();
            new RandomWeightTool(getCandidates(grid, row)).randomListNotRepeat(columns, count);
            foreach (int column in columns)
                grid[row]![column] = new DispatchCellData();
        }
    }

    /// <summary>The columns of a row that touch a cell of the row below; all of them in the bottom row.</summary>
    private static DIntData[] getCandidates(DispatchCellData?[]?[] grid, int row)
    {
        int width = grid[row]!.Length;
        var columns = new SList<int>();
        for (int column = 0; column < width; column++)
        {
            if (row == grid.Length - 1)
                columns.add(column);
            else if (grid[row + 1]![column] != null)
            {
                addOnce(column);
                if (getSecondColumn(row + 1, column) is var second && second >= 0 && second < width)
                    addOnce(second);
            }
        }
        return Array.ConvertAll(columns.toArray(), column => DIntData.create(_columnWeight, column));

        void addOnce(int column)
        {
            if (!columns.contains(column))
                columns.add(column);
        }
    }

    /// <summary>Gives every cell one above it that it opens.</summary>
    private static void checkDispatchMap(DispatchCellData?[]?[] grid)
    {
        for (int row = grid.Length - 2; row >= 0; row--)
        {
            DispatchCellData?[] cells = grid[row]!;
            int before = cells.Count(cell => cell != null);
            bool isAdded = false;
            for (int column = 0; column < cells.Length; column++)
            {
                int second = getSecondColumn(row + 1, column);
                bool hasSecond = second >= 0 && second < cells.Length;
                if (grid[row + 1]![column] == null || cells[column] != null || hasSecond && cells[second] != null)
                    continue;
                cells[hasSecond && MathUtils.randomBoolean() ? second : column] = new DispatchCellData();
                isAdded = true;
            }
            if (isAdded && before == _fullRow)
                thinOut(grid, row, MathUtils.randomRange(0, _fullRow));
        }
    }

    /// <summary>Empties a place of a row that has grown too full, unless a cell above would then be out of reach.</summary>
    private static void thinOut(DispatchCellData?[]?[] grid, int row, int column)
    {
        DispatchCellData? cell = grid[row]![column];
        grid[row]![column] = null;
        if (row > 0 && !isReached(grid[row - 1]!, grid[row]!, row - 1))
            grid[row]![column] = cell;
    }

    /// <summary>Every cell of a row touches one of the row below.</summary>
    private static bool isReached(DispatchCellData?[] cells, DispatchCellData?[] below, int row)
    {
        for (int column = 0; column < cells.Length; column++)
            if (cells[column] != null && below[column] == null
                && (getSecondColumn(row, column) is var second && (second < 0 || second >= below.Length || below[second] == null)))
                return false;
        return true;
    }

    private static void initDispatchCellInfo(DispatchCellData?[]?[] grid)
    {
        initCellElementType(grid);
        initDispatchCellState(grid);
        initDispatchCellLevel(grid);
        initDispatchCellTpye(grid);
        initDispatchCellDropRes(grid);
    }

    /// <summary>Rows next to each other never share an element.</summary>
    private static void initCellElementType(DispatchCellData?[]?[] grid)
    {
        var weights = new SList<DIntData>();
        foreach (GElementTypeConfig? element in GElementTypeConfig.getGDic())
            if (element != null)
                weights.add(DIntData.create(element.dispatchElementRate, element.id));
        var elements = new IntList();
        new RandomWeightTool(weights.toArray()).randomListNotRepeat(elements, GConstant.dispatchAreaElementNum);
        int last = 0;
        foreach (DispatchCellData?[]? row in grid)
        {
            var candidates = new SList<int>();
            foreach (int element in elements)
                if (element != last)
                    candidates.add(element);
            last = candidates.getRandom();
            foreach (DispatchCellData? cell in row!)
                if (cell != null)
                    cell.elementType = last;
        }
    }

    private static void initDispatchCellState(DispatchCellData?[]?[] grid)
    {
        foreach (DispatchCellData cell in cellsOf(grid))
            cell.state = Array.IndexOf(grid[^1]!, cell) == -1 ? EnumDispatchCellState.lockState : EnumDispatchCellState.freeState;
    }

    private static void initDispatchCellLevel(DispatchCellData?[]?[] grid)
    {
        int level = UserSystemUtils.getAdventureLevelData().level;
        int lowest = GAdventureLevelConfig.atLevel(level)?.minDispatchLevel ?? 1;
        foreach (DispatchCellData cell in cellsOf(grid))
            cell.dispatchLevel = Math.Max(1, MathUtils.randomRange2(lowest, level));
    }

    /// <summary>One cell of the top row is the box.</summary>
    private static void initDispatchCellTpye(DispatchCellData?[]?[] grid)
    {
        foreach (DispatchCellData cell in cellsOf(grid))
            cell.type = EnumDispatchCellType.normal;
        DispatchCellData?[] top = Array.FindAll(grid[0]!, cell => cell != null);
        top[MathUtils.randomInt(top.Length)]!.type = EnumDispatchCellType.box;
    }

    private static void initDispatchCellDropRes(DispatchCellData?[]?[] grid)
    {
        foreach (DispatchCellData cell in cellsOf(grid))
            createCellDropRes(cell);
    }

    public static void createCellDropRes(DispatchCellData cell)
    {
        if (GDispatchGridElementConfig.getG(cell.elementType) is { } config)
            cell.dropID = cell.type == EnumDispatchCellType.box ? config.boxId : CommonUtils.randomWeight(config.resWeight);
    }

    /// <summary>Cells yield something else in the place of what no table knows any more.</summary>
    internal static void replaceLostDrops()
    {
        foreach (DispatchCellData cell in cellsOf(area?.cellDataMap ?? []))
            if (GDispatchGridResConfig.getG(cell.dropID) == null)
                createCellDropRes(cell);
    }

    private static IEnumerable<DispatchCellData> cellsOf(DispatchCellData?[]?[] grid) => grid.SelectMany(row => row ?? []).OfType<DispatchCellData>();
}
