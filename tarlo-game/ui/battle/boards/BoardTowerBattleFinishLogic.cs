namespace TarloGame;

/// <summary>A floor of the tower is passed. Closing the board ends the attempt.</summary>
public partial class BoardTowerBattleFinishLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(true);
        int floor = GPlayer.data.adventure.towerLayer - 1;
        model.tipLb.text = "第" + floor + "层已通过，获得奖励";
        SList<RewardData> rewards = BoardSpaceTowerPlaceDetailLogic.getRewards(floor);
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        ItemCommonResLogic.showAll(model.rewardList, rewards, EnumItemCommonResShowType.adventure);
        _result = new UnreadResult(model, () => dispose());
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        EventExitTowerBattleData.create().dispatch();
    }
}
