namespace TarloGame;

/// <summary>The run has come to its exit. Closing the board ends it, as won.</summary>
public partial class BoardAdventureFinishLogic
{
    private UnreadResult? _result;

    public override void onShow()
    {
        base.onShow();
        BattleSounds.playEnd(true);
        GFGUIUtils.transitionAddBattleSpeedUp(model.enter);
        bool isTutorial = BattleSystemUtils.isGuideMode();
        model.expLb.text = "+" + (isTutorial ? GConstant.guideAdventureExp : AdventureSystemUtils.getAdventureExp(true));
        model.areaProgressLb.text = "+" + (isTutorial ? 0 : AdventureSystemUtils.getAdventureAreaExp());
        // There the tutorial asks for the button.
        model.continueTips.visible = !isTutorial;
        model.experience.selectedPage = isTutorial ? "own" : AdventureSystemUtils.isRunAreaAtLimit() ? "limit" : "both";
        BoardBattleBagLogic.showBag(model.rewardList);
        model.getBtn.setClick(_ => dispose());
        _result = new UnreadResult(model);
    }

    public override bool onBack() => _result is { isSeen: true } && base.onBack();

    public override void onDispose()
    {
        base.onDispose();
        AdventureSystemUtils.sendAdventureBIData("胜利");
        EventExitAdventureData.create(true).dispatch();
    }
}
