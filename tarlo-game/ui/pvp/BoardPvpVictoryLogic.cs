namespace TarloGame;

/// <summary>The player has won a duel.</summary>
public partial class BoardPvpVictoryLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(true);
        model.pvpResult.logic.refreshUI();
        _result = new UnreadResult(model, static () => dispose(-1));
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        PvpResultLogic.endDuel();
    }
}
