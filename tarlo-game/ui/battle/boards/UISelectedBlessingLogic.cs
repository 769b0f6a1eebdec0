namespace TarloGame;

public partial class UISelectedBlessingData
{
    public int roomID;
}

/// <summary>The statue's choice. What is offered, and who may take it, <see cref="AdventureSystemUtilsNormalMode.getBlessingCards"/> tells.</summary>
public partial class UISelectedBlessingLogic
{
    private const int _nothing = 0;

    private ItemBlessing? chosen => getCard(model.selectController.selectedIndex);

    private ItemBlessing? getCard(int page) => page switch
    {
        1 => model.leftBlessing,
        2 => model.centerBlessing,
        3 => model.rightBlessing,
        _ => null,
    };

    public override void onShow()
    {
        base.onShow();
        GFGUIUtils.transitionAddBattleSpeedUp(model.enter, model.exit);
        // The tutorial asks for the right card, and a new draw might lock it.
        model.refreshBlessingBtn.visible = !BattleSystemUtils.isGuideMode() && AdventureSystemUtilsNormalMode.canRedrawBlessings();
        model.selectController.onChanged.set(_ => onSelectChange());
        model.selectBtn.setClick(_ => onSelectBtnClick());
        model.blessingBtn.setClick(static _ => BoardAdventureBlessingLogic.show(null));
        model.refreshBlessingBtn.setClick(_ => onRefreshBlessingBtnClick());
        refreshInfo(AdventureSystemUtilsNormalMode.getBlessingCards());
        onSelectChange();
    }

    private void refreshInfo(SList<BlessingCard> cards)
    {
        if (cards.size() == 1)
            Ctrl.errorLog("[TipsSelectedBlessingLogic.onShow] 随机祝福失败！");
        ItemBlessing[] views = cards.size() == 1 ? [model.centerBlessing] : [model.leftBlessing, model.centerBlessing, model.rightBlessing];
        model.leftBlessing.visible = model.rightBlessing.visible = cards.size() > 1;
        for (int i = 0; i < views.Length; i++)
        {
            views[i].logic.setInfo(cards[i].blessing, EnumItemBlessingShowType.blessingRoom);
            views[i].logic.setLocked(cards[i].isLocked);
        }
    }

    private void onSelectChange()
    {
        if (chosen is { mask.visible: true } locked)
        {
            TopTextInfoLogic.refuse(locked.logic.getDes());
            // Back to the card before, unless a new draw has locked that as well.
            int before = model.selectController.previousIndex;
            model.selectController.selectedIndex = getCard(before) is { mask.visible: false } ? before : _nothing;
            return;
        }
        model.selectBtn.enabled = chosen != null;
        model.desLb.alpha = chosen != null ? 1 : 0;
        model.desLb.text = chosen == null ? "" : chosen.logic.getDes();
    }

    private void onSelectBtnClick()
    {
        if (chosen?.logic.getBlessingData() is not { } blessing)
            return;
        MainC.audio.playSound(GAdventureBlessingConfig.getG(blessing.blessingID)!.effectUrl);
        dispose(-1);
        EventAddAdventureBlessingData.create(blessing).dispatch();
    }

    /// <summary>A video buys one new draw.</summary>
    private void onRefreshBlessingBtnClick() => BoardNormalAdLogic.offer(GAdvertType.RefreshBless, onRefreshBlessing);

    private void onRefreshBlessing()
    {
        model.refreshBlessingBtn.visible = false;
        refreshInfo(AdventureSystemUtilsNormalMode.redrawBlessingCards());
        onSelectChange();
    }

    /// <summary>The statue waits for an answer.</summary>
    public override bool onBack() => false;
}
