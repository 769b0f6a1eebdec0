namespace TarloSystem;

/// <summary>The dispatch grid: idle sprites work on its cells, from the bottom row up to the box.</summary>
public partial class DispatchSystem : BaseSystem<SDDispatchData>
{
    public override void onUpdate(int delay) => countDown();

    /// <summary>Each cell makes at most one step a frame; screens hear of all steps at once.</summary>
    private void countDown()
    {
        if (saveData.dispatchAreaData is not { } area || area.dispatchSpriteCellList.isEmpty())
            return;
        bool isChanged = false;
        for (int i = 0; i < area.dispatchSpriteCellList.size(); i++)
        {
            if (DispatchSystemUtils.getDispatchCellDataBySerialID(area.dispatchSpriteCellList[i]) is not { } cell)
                continue;
            int next = cell.state == EnumDispatchCellState.waitState && cell.getRemainWaitTime() < 1 ? EnumDispatchCellState.collectState
                : cell.state == EnumDispatchCellState.collectState && cell.getRemainCollectTime() < 1 ? EnumDispatchCellState.finishState
                : EnumDispatchCellState.none;
            if (next == EnumDispatchCellState.none)
                continue;
            EventUpdateDispatchCellData.create(cell.serialID, next).dispatch();
            isChanged = true;
        }
        if (isChanged)
            EventUpdateDispatchTimeData.create().dispatch();
    }

    /// <summary>The first grid comes when the function opens.</summary>
    [BindSysEvent]
    private void onAdventureLevelChange(EventAdventureLevelChangeData evt)
    {
        if (saveData.dispatchAreaData != null || !UserSystemUtils.getFucLockState(GLockType.Dispatch))
            return;
        saveData.showDispatchLockTip = true;
        EventRefreshDispatchAreaData.create().dispatch();
    }

    [BindSysEvent]
    private void onRefreshDispatchLockTip(EventRefreshDispatchLockTipData evt) => saveData.showDispatchLockTip = false;

    /// <summary>Makes a new grid. Sprites at work come home without a reward.</summary>
    [BindSysEvent]
    private void onRefreshDispatchArea(EventRefreshDispatchAreaData evt) => DispatchSystemUtils.initDispatchArea();

    [BindSysEvent]
    private void onAddDispatchSprite(EventAddDispatchSpriteData evt)
    {
        if (addDispatchSprite(evt.cellSerialID, evt.spriteSerialID) != null)
            AchievementSystemUtils.updateAchievement(GAchievementType.Dispatch, [1]);
    }

    /// <summary>A video lets the work be done at once.</summary>
    [BindSysEvent]
    private void onQuickDispatch(EventQuickDispatchByAdData evt)
    {
        if (addDispatchSprite(evt.cellSerialID, evt.spriteSerialID) is not { } cell)
            return;
        EventUpdateDispatchCellData.create(cell.serialID, EnumDispatchCellState.finishState).dispatch();
        unlockRoundCellData(cell);
    }

    private DispatchCellData? addDispatchSprite(long cellSerialID, long spriteSerialID)
    {
        if (DispatchSystemUtils.getDispatchCellDataBySerialID(cellSerialID) is not { } cell)
            return null;
        if (SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialID) == null)
        {
            Ctrl.errorLog("[DispatchSystem.onAddDispatchSprite] 添加派遣精灵失败，未找到精灵！" + spriteSerialID);
            return null;
        }
        // Entered twice, the sprite would never be free again.
        if (DispatchSystemUtils.spriteIsDispatchState(spriteSerialID) || saveData.dispatchAreaData!.dispatchSpriteCellList.contains(cellSerialID))
            return null;
        cell.spriteSerialID = spriteSerialID;
        saveData.dispatchAreaData!.spriteList.add(spriteSerialID);
        saveData.dispatchAreaData.dispatchSpriteCellList.add(cellSerialID);
        return cell;
    }

    [BindSysEvent]
    private void onUpdateDispatchCell(EventUpdateDispatchCellData evt)
    {
        if (DispatchSystemUtils.getDispatchCellDataBySerialID(evt.cellSerialID) is not { } cell)
            return;
        switch (evt.state)
        {
            case EnumDispatchCellState.getState: updateCellGetState(cell); break;
            case EnumDispatchCellState.collectState: updateCellCollectState(cell); break;
            default: cell.state = evt.state; break;
        }
    }

    private static void updateCellCollectState(DispatchCellData cell)
    {
        if (cell.state == EnumDispatchCellState.freeState)
        {
            setCellDataTime(cell);
            unlockRoundCellData(cell);
        }
        else
            cell.state = EnumDispatchCellState.collectState;
    }

    /// <summary>The work begins once the first cell below is done with its own.</summary>
    private static void setCellDataTime(DispatchCellData cell)
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(cell.spriteSerialID) is not { } sprite)
        {
            Ctrl.errorLog("[DispatchSystem.updateCellCollectState] 更新单元格收集状态失败！不存在派遣精灵：" + cell.spriteSerialID);
            return;
        }
        long now = UserSystemUtils.getCurServerTimeMillis();
        cell.needCollectTime = (GRareTypeConfig.getG(sprite.rare)?.dispatchTime ?? 1) * TimeUtils.minuteTime;
        long wait = getWaitTime(cell);
        cell.state = wait < 1 ? EnumDispatchCellState.collectState : EnumDispatchCellState.waitState;
        cell.startCollectTime = now + wait;
        if (wait >= 1)
            (cell.needWaitTime, cell.startWaitTime) = (wait, now);
    }

    /// <summary>0 when a cell below is done already or none works.</summary>
    private static long getWaitTime(DispatchCellData cell)
    {
        long working = 0, waiting = 0;
        foreach (DispatchCellData below in DispatchSystemUtils.getBelowDispatchCell(cell))
            switch (below.state)
            {
                case EnumDispatchCellState.finishState or EnumDispatchCellState.getState or EnumDispatchCellState.portalState:
                    return 0;
                case EnumDispatchCellState.collectState:
                    working = shorter(working, below.getRemainCollectTime());
                    break;
                case EnumDispatchCellState.waitState:
                    waiting = shorter(waiting, below.getRemainWaitTime() + below.needCollectTime);
                    break;
            }
        return working >= 1 ? working : waiting;
    }

    private static long shorter(long time, long other) => other <= 0 ? time : time == 0 ? other : Math.Min(time, other);

    private static void unlockRoundCellData(DispatchCellData cell)
    {
        foreach (DispatchCellData above in DispatchSystemUtils.getAboveDispatchCell(cell))
            if (above.state == EnumDispatchCellState.lockState)
                above.state = EnumDispatchCellState.freeState;
    }

    /// <summary>Takes what a finished cell has yielded; its sprite is free again. The box becomes the way out.</summary>
    private void updateCellGetState(DispatchCellData cell)
    {
        if (cell.state != EnumDispatchCellState.finishState)
            return;
        bool isBox = cell.type == EnumDispatchCellType.box;
        cell.state = isBox ? EnumDispatchCellState.portalState : EnumDispatchCellState.getState;
        saveData.dispatchAreaData!.spriteList.removeObj(cell.spriteSerialID);
        saveData.dispatchAreaData.dispatchSpriteCellList.removeObj(cell.serialID);
        UserSystemUtils.sendReward(DispatchSystemUtils.getDispatchCellDropResData(cell.serialID)!, EnumSendRewardType.dispatch);
        if (isBox)
            AchievementSystemUtils.updateAchievement(GAchievementType.DispatchBox, [1]);
    }
}
