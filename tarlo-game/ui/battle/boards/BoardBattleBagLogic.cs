namespace TarloGame;

/// <summary>What the run has gathered so far.</summary>
public partial class BoardBattleBagLogic
{
    public override void onShow()
    {
        base.onShow();
        RewardCells.showBag(model.bagList);
        model.closeBtn.setClick(_ => dispose());
    }
}
