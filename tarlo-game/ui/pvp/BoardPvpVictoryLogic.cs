namespace TarloGame;

/// <summary>The player has won a duel.</summary>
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
        PvpResultLogic.endDuel();
    }
}
