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
        model.getBtn.setClick(_ => close());
    }

    private void close()
    {
        dispose();
        showData.overFunc?.Invoke();
    }

    public override bool onBack()
    {
        close();
        return false;
    }
}
