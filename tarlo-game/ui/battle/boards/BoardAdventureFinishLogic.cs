namespace TarloGame;

public partial class BoardAdventureFinishData
{
    public Action? overFunc;
}

/// <summary>The run has come to its exit.</summary>
public partial class BoardAdventureFinishLogic
{
    public override void onShow()
    {
        base.onShow();
        RewardCells.showBag(model.rewardList);
        model.areaProgressLb.text = "区域经验 +" + (BattleSystemUtils.isGuideMode() ? 0 : AdventureSystemUtils.getAdventureAreaExp());
        model.expLb.text = "冒险经验 +" + (BattleSystemUtils.isGuideMode() ? GConstant.guideAdventureExp : AdventureSystemUtils.getAdventureExp(true));
        model.getBtn.setClick(_ => onBack());
    }

    public override bool onBack() => ResultBoards.close(this, showData.overFunc);
}
