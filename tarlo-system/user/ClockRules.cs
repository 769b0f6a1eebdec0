namespace TarloSystem;

/// <summary>
/// A clock that was ahead for a while and is right again: whatever was begun in that future has begun now. Else energy, shop
/// and dispatch would stand still until that day.
/// </summary>
internal static class ClockRules
{
    public static void takeBack(PlayerData save, long now)
    {
        limit(ref save.user.energyData.useTime);
        limit(ref save.shop.saleItemRefreshTime);
        limit(ref save.pvp.lockTime);
        // What lasts for whole days goes on ending at midnight. Packs that are older than the day's videos stay older.
        long today = CommonUtils.getDayStartTime(now), ahead = CommonUtils.getDayStartTime(save.user.adData.recordData.lastDayRefreshTime) - today;
        save.pvp.startTime = Math.Min(save.pvp.startTime, today);
        save.shop.rechargeItemRefreshTime = Math.Min(save.shop.rechargeItemRefreshTime - Math.Max(0, ahead), today);
        limit(ref save.user.adData.recordData.lastDayRefreshTime);
        if (save.adventure.gameLevelingData is { curGameLevelingData: { } run } autoRun)
            // The claim asks for the time alone, and what is done stays done.
            run.startTime = autoRun.state == EnumGameLeveingState.finish ? 0 : Math.Min(run.startTime, now);
        foreach (DispatchCellData?[]? row in save.dispatch.dispatchAreaData?.cellDataMap ?? [])
            foreach (DispatchCellData? cell in row ?? [])
                if (cell != null)
                    beginNow(cell, now);

        void limit(ref long start) => start = Math.Min(start, now);
    }

    /// <summary>The work of a cell that waits begins in the future anyway: what counts is when the sprite was placed.</summary>
    private static void beginNow(DispatchCellData cell, long now)
    {
        long ahead = (cell.needWaitTime > 0 ? cell.startWaitTime : cell.startCollectTime) - now;
        if (ahead <= 0)
            return;
        cell.startWaitTime -= ahead;
        cell.startCollectTime -= ahead;
    }
}
