namespace TarloGame;

/// <summary>A floor of the tower was too hard.</summary>
public partial class BoardTowerBattleFailLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(false);
        model.tipLb.text = "第" + GPlayer.data.adventure.towerLayer + "层未通过，提升途径推荐";
        _result = new UnreadResult(model, () => dispose());
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        EventExitTowerBattleData.create().dispatch();
    }
}
