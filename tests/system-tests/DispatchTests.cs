namespace Tarlo.Tests;

public class DispatchTests(RunningGame running) : RulesTest(running)
{
    /// <summary>A box that nobody can reach would mean no way out, and never a new grid.</summary>
    [Fact]
    public void EveryCellOfEveryGridCanBeReached()
    {
        for (int i = 0; i < 2000; i++)
        {
            DispatchSystemUtils.initDispatchArea();
            DispatchCellData?[]?[] grid = save.dispatch.dispatchAreaData!.cellDataMap;
            for (int row = 0; row < grid.Length; row++)
            {
                DispatchCellData[] cells = [.. grid[row]!.OfType<DispatchCellData>()];
                Assert.NotEmpty(cells);
                Assert.Single(cells.Select(cell => cell.elementType).Distinct());
                if (row == grid.Length - 1)
                    Assert.All(cells, cell => Assert.Equal(EnumDispatchCellState.freeState, cell.state));
                else
                    Assert.All(cells, cell => Assert.NotEmpty(DispatchSystemUtils.getBelowDispatchCell(cell)));
                if (row > 0)
                    Assert.NotEqual(grid[row - 1]!.OfType<DispatchCellData>().First().elementType, cells[0].elementType);
            }
            Assert.Single(grid[0]!.OfType<DispatchCellData>(), cell => cell.type == EnumDispatchCellType.box);
        }
    }

    private static DispatchCellData place(DispatchCellData cell)
    {
        SpriteData sprite = addSprite(101);
        // The second one is a tap too many.
        for (int i = 0; i < 2; i++)
            EventAddDispatchSpriteData.create(cell.serialID, sprite.serialID).dispatch();
        EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.collectState).dispatch();
        return cell;
    }

    [Fact]
    public void WorkWaitsForTheRowBelowAndPaysOnce()
    {
        DispatchSystemUtils.initDispatchArea();
        DispatchCellData?[]?[] grid = save.dispatch.dispatchAreaData!.cellDataMap;
        int minutes = GRareTypeConfig.getG(GRareType.D)!.dispatchTime;
        DispatchCellData lower = place(grid[^1]!.OfType<DispatchCellData>().First());
        Assert.Equal(EnumDispatchCellState.collectState, lower.state);
        DispatchCellData upper = DispatchSystemUtils.getAboveDispatchCell(lower)[0];
        Assert.Equal(EnumDispatchCellState.freeState, upper.state);
        Assert.True(DispatchSystemUtils.isDispatchCellNeedWait(upper.serialID));
        place(upper);
        Assert.Equal((EnumDispatchCellState.waitState, lower.needCollectTime), (upper.state, upper.needWaitTime));

        take(lower);
        Assert.Equal(EnumDispatchCellState.collectState, lower.state);
        game.pass(TimeSpan.FromMinutes(minutes));
        Assert.Equal((EnumDispatchCellState.finishState, EnumDispatchCellState.collectState), (lower.state, upper.state));
        game.pass(TimeSpan.FromMinutes(minutes));
        Assert.Equal(EnumDispatchCellState.finishState, upper.state);

        SList<RewardData> due = DispatchSystemUtils.getDispatchCellDropResData(lower.serialID)!;
        int before = ResUtils.getCount(due[0].resID);
        take(lower);
        take(lower);
        Assert.Equal((before + due[0].count.v, EnumDispatchCellState.getState), (ResUtils.getCount(due[0].resID), lower.state));
        Assert.False(DispatchSystemUtils.spriteIsDispatchState(lower.spriteSerialID));
        Assert.True(DispatchSystemUtils.spriteIsDispatchState(upper.spriteSerialID));

        static void take(DispatchCellData cell) => EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.getState).dispatch();
    }

    [Fact]
    public void AClockThatWasAheadCostsAndGivesNoTime()
    {
        DispatchSystemUtils.initDispatchArea();
        int minutes = GRareTypeConfig.getG(GRareType.D)!.dispatchTime;
        DispatchCellData lower = place(save.dispatch.dispatchAreaData!.cellDataMap[^1]!.OfType<DispatchCellData>().First());
        DispatchCellData upper = place(DispatchSystemUtils.getAboveDispatchCell(lower)[0]);
        // As if both had been placed a year later, and that was an error.
        long year = 365 * TimeUtils.dayTime;
        save.user.timeData.curServerTime += year;
        lower.startCollectTime += year;
        upper.startWaitTime += year;
        upper.startCollectTime += year;
        game.pass(TimeSpan.Zero);

        game.pass(TimeSpan.FromMinutes(minutes - 1));
        Assert.Equal((EnumDispatchCellState.collectState, EnumDispatchCellState.waitState), (lower.state, upper.state));
        game.pass(TimeSpan.FromMinutes(minutes));
        Assert.Equal((EnumDispatchCellState.finishState, EnumDispatchCellState.collectState), (lower.state, upper.state));
        game.pass(TimeSpan.FromMinutes(2));
        Assert.Equal(EnumDispatchCellState.finishState, upper.state);
    }

    [Fact]
    public void TheBoxBecomesTheWayOut()
    {
        DispatchSystemUtils.initDispatchArea();
        DispatchCellData box = save.dispatch.dispatchAreaData!.cellDataMap[0]!.OfType<DispatchCellData>().First(cell => cell.type == EnumDispatchCellType.box);
        SpriteData sprite = addSprite(101);
        EventQuickDispatchByAdData.create(box.serialID, sprite.serialID).dispatch();
        Assert.Equal(EnumDispatchCellState.finishState, box.state);
        EventUpdateDispatchCellData.create(box.serialID, EnumDispatchCellState.getState).dispatch();
        Assert.Equal((EnumDispatchCellState.portalState, 1, 0), (box.state,
            AchievementSystemUtils.getAchievementProgress(GAchievementType.DispatchBox), AchievementSystemUtils.getAchievementProgress(GAchievementType.Dispatch)));
    }
}
