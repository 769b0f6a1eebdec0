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
        if (model.rewardList.numItems == 0)
            model.tip.text = "这次空手而归。升级精灵，再来一次！";
        model.getBtn.setClick(_ => onBack());
    }

    public override bool onBack() => ResultBoards.close(this, showData.overFunc);
}
