namespace TarloGame;

/// <summary>The least that a flow can be, to begin a new mode with.</summary>
public class ABattleModelObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        Ctrl.log("[ABattleModelObj] 进入A模式战斗状态");
    }
}
