namespace TarloGame;

/// <summary>A floor of the tower was too hard.</summary>
public partial class BoardTowerBattleFailLogic
{
    public override void onShow()
    {
        base.onShow();
        model.tipLb.text = "第" + GPlayer.data.adventure.towerLayer + "层未通过，提升途径推荐";
        model.setClick(_ => dispose());
    }

    public override void onDispose()
    {
        base.onDispose();
        EventExitTowerBattleData.create().dispatch();
    }
}
