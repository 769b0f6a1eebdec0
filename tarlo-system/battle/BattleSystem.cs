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
        // Older versions left that lesson open in the player's own run.
        if (BattleSystemUtils.battleMode != EnumBattleModeType.normal
            && GuideSystemUtils.isFinishedByGroupID(EnumGuideGroup.levelUp) && !GuideSystemUtils.isFinishedByGroupID(EnumGuideGroup.firstAdventure))
            GPlayer.data.adventure.curAreaBattleData?.resetRunTimeDataByGuideMode();
    }

    [BindSysEvent]
    private void onAddAdventureBlessingEvent(EventAddAdventureBlessingData evt)
    {
        if (evt.blessingData != null)
            BattleSystemUtils.claimBlessingData(evt.blessingData);
    }
}
