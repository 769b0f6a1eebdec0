namespace TarloGame;

public partial class BoardAdventureExitData
{
    public Action? overFunc;
}

/// <summary>The run is lost.</summary>
public partial class BoardAdventureExitLogic
{
    public override void onShow()
    {
        base.onShow();
        RewardCells.showBag(model.rewardList);
        model.getBtn.setClick(_ => onBack());
    }

    public override bool onBack() => ResultBoards.close(this, showData.overFunc);
}
