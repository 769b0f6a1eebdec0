namespace TarloGame;

/// <summary>A lucky room: its statue offers blessings. The choice ends the state.</summary>
public sealed class BattleCenterBlessingStateObj(BaseBattleModelObj? modelObj) : BaseBattleCenterStateObj(modelObj)
{
    public override void doEnter()
    {
        base.doEnter();
        retainLock();
        UIBattleCenterLogic screen = targetObject!;
        screen.refreshCommonUIInBattleMode(EnumBattleModeType.normal);
        screen.refreshPlayerInfo();
        screen.showBlessingStatue(screen.refreshBlessingUIInfo);
        screen.unitsEnter(releaseLock);
    }
}
