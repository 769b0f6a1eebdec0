namespace TarloGame;

public partial class BoardBattleVictoryData
{
    public SList<RewardData> rewards = new();
    public Action? overFunc;
}

/// <summary>A room is won: what it brings.</summary>
public partial class BoardBattleVictoryLogic
{
    public override void onShow()
    {
        base.onShow();
        RewardCells.show(model.rewardList, showData.rewards);
        model.getBtn.setClick(_ => onBack());
    }

    public override bool onBack() => ResultBoards.close(this, showData.overFunc);
}
