namespace TarloGame;

public partial class BoardPvpVictoryLogic
{
    public override void onShow()
    {
        base.onShow();
        model.pvpResult.logic.refreshUI();
        model.setClick(static _ => dispose(-1));
    }

    public override void onDispose()
    {
        base.onDispose();
        EventExitPvpBattleData.create(true, DYPvpData.shareData.ownPlayerId ?? "").dispatch();
    }
}
