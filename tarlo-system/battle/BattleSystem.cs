namespace TarloSystem;

/// <summary>Between adventures and battles: what a restart finds, and what a blessing does.</summary>
public partial class BattleSystem : BaseSystem<SDBattleData>
{
    /// <summary>Neither a tower run nor a duel is resumed after a restart, and a broken-off tutorial battle begins anew.</summary>
    public override void onInitSystem()
    {
        base.onInitSystem();
        if (BattleSystemUtils.isTowerMode())
        {
            BattleSystemUtils.resetBattleMode();
            TowerBattleSystemDataHandle.resetTowerData();
        }
        else if (BattleSystemUtils.isPvPMode())
            BattleSystemUtils.resetBattleMode();
        if (GuideSystemUtils.isFinishedByGroupID(EnumGuideGroup.levelUp) && !GuideSystemUtils.isFinishedByGroupID(EnumGuideGroup.firstAdventure))
        {
            GPlayer.data.adventure.curAreaBattleData?.resetRunTimeDataByGuideMode();
            // The loading screen would look for this run's room.
            if (BattleSystemUtils.battleMode == EnumBattleModeType.normal)
                BattleSystemUtils.resetBattleMode();
        }
    }

    [BindSysEvent]
    private void onAddAdventureBlessingEvent(EventAddAdventureBlessingData evt)
    {
        if (evt.blessingData != null)
            BattleSystemUtils.claimBlessingData(evt.blessingData);
    }
}
