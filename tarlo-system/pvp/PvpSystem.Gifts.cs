namespace TarloSystem;

// The saved team, and gifts for duels fought within some days.
public partial class PvpSystem
{
    /// <summary>A refused release, as of one of the last three, changes nothing here.</summary>
    [BindSysEvent]
    private void onSpriteRelease(EventSpriteReleaseData evt)
    {
        if (SpriteSystemUtils.canRelease(evt.spriteSerialId) || SpriteSystemUtils.getSpriteDataBySerialId(evt.spriteSerialId) == null)
            saveData.pvpBattleData.adventureSpriteSerialIdList.removeObj(evt.spriteSerialId);
    }

    [BindSysEvent]
    private void onPvpSpriteRowData(EventPvpSpriteRowData evt) => saveData.pvpBattleData.rowMap.put(evt.spriteSerialId, evt.row);

    [BindSysEvent]
    private void onAdventureLevelChange(EventAdventureLevelChangeData evt) => checkUnlock();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => checkPvpRewardTime();

    /// <summary>The first period begins with the day on which duels open.</summary>
    private void checkUnlock()
    {
        if (saveData.lockTime != 0 || !UserSystemUtils.getFucLockState(GLockType.Island))
            return;
        saveData.lockTime = UserSystemUtils.getCurServerTimeMillis();
        saveData.startTime = CommonUtils.getDayStartTime(saveData.lockTime);
    }

    /// <summary>Periods follow each other without a gap, also those in which nobody played.</summary>
    private void checkPvpRewardTime()
    {
        if (saveData.startTime == 0 || PvpSystemUtils.getPvpRewardEndTime() >= UserSystemUtils.getCurServerTimeMillis())
            return;
        saveData.startTime = PvpSystemUtils.getPvpRewardEndTime();
        saveData.val = saveData.pvpNum = 0;
    }

    [BindSysEvent]
    private void onPvpReward(EventPvpRewardData evt)
    {
        if (GIslandGiftConfig.getG(evt.id) is not { } row || PvpSystemUtils.isGiftTaken(evt.id) || !PvpSystemUtils.isGiftReached(evt.id))
            return;
        if (UserSystemUtils.sendReward(PvpSystemUtils.getPvpRewardData(row.giftInfoArr), EnumSendRewardType.pvp))
            saveData.val |= PvpSystemUtils.getVal(evt.id);
    }
}
