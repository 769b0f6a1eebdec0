namespace TarloGame;

/// <summary>The player has lost a duel.</summary>
public partial class BoardPvpFailLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(false);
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
