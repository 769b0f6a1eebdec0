namespace TarloGame;

/// <summary>A floor of the tower is passed. Closing the board ends the attempt.</summary>
public partial class BoardTowerBattleFinishLogic
{
    public override void onShow()
    {
        base.onShow();
        int floor = GPlayer.data.adventure.towerLayer - 1;
        model.tipLb.text = "第" + floor + "层已通过，获得奖励";
        SList<RewardData> rewards = BoardSpaceTowerPlaceDetailLogic.getRewards(floor);
        model.rewardList.itemRenderer = (index, cell) => ((ItemCommonRes)cell).logic.setInfo(rewards[index], EnumItemCommonResShowType.adventure);
        model.rewardList.numItems = rewards.size();
        model.setClick(_ => dispose());
    }

    public override void onDispose()
    {
        base.onDispose();
        EventExitTowerBattleData.create().dispatch();
    }
}
