namespace TarloGame;

public partial class BoardBattleVictoryData
{
    /// <summary>Runs once the board has gone.</summary>
    public Action? over;
}

/// <summary>A room is won: what it brought. That lies in the run's bag already.</summary>
public partial class BoardBattleVictoryLogic
{
    public override void onShow()
    {
        base.onShow();
        GFGUIUtils.transitionAddBattleSpeedUp(model.moveIn, model.boardIn, model.boardOut);
        model.moveIn.play();
        model.boardIn.play();
        SList<RewardData> rewards = AdventureSystemUtils.getLastPassRoomData()?.rewardDataList ?? new SList<RewardData>();
        AdventureSystemUtilsNormalMode.sortAdventureRoomReward(rewards);
        ItemCommonResLogic.showAll(model.rewardList, rewards, EnumItemCommonResShowType.adventure);
        model.bagBtn.setClick(static _ => BoardBattleBagLogic.show(null));
        model.getBtn.setClick(_ => onContinue());
    }

    private void onContinue()
    {
        model.inert = true;
        model.boardOut.play();
        model.moveIn.playReverse(() =>
        {
            dispose();
            showData.over?.Invoke();
        });
    }

    /// <summary>Only its button closes it.</summary>
    public override bool onBack() => false;
}
