using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A sprite's talents, six at most. Breaking through raises one of them; re-rolling draws others.</summary>
public partial class SpriteTalentLogic
{
    private const int _inRow = 3;

    private SpriteData selectSpriteData = null!;

    public override void onShow()
    {
        base.onShow();
        model.title.navController.selectedIndex = EnumSpriteInfoNavType.talent;
        model.talentPromoteBtn.setClick(_ => onTalentPromoteBtn());
        model.talentRecreateBtn.setClick(_ => onRecreateBtnClick());
        ItemRedPointLogic badge = model.talentPromoteBtn.redTip.logic;
        badge.initConfigData(GRedPointType.SpriteTalent);
        badge.addRefreshConditionFunc(static () => SpriteSystemUtils.isSelectedSpriteTalentUpgrade() ? 1 : 0);
    }

    public void refreshUI(SpriteData sprite)
    {
        selectSpriteData = sprite;
        refreshSpriteTalent();
    }

    private void refreshSpriteTalent()
    {
        talentRender(model.talentList1, 0);
        talentRender(model.talentList2, _inRow);
        refreshSpriteTalentPromoteRes();
    }

    private void talentRender(ListView list, int first)
    {
        list.itemRenderer = (index, cell) => ((ItemSpriteTalent)cell).logic.onItemRender(selectSpriteData.talentData, first + index, EnumSpriteTalentFrom.spriteInfo);
        list.numItems = _inRow;
    }

    private void refreshSpriteTalentPromoteRes()
    {
        bool canRise = !SpriteSystemUtils.getCanPromoteSpriteInfoData(selectSpriteData).isEmpty();
        model.gRes.visible = canRise;
        model.gMax.visible = !canRise;
        // Below S a sprite is re-rolled only once.
        bool canRecreate = selectSpriteData.rare >= GRareType.S || !selectSpriteData.isRecreate;
        model.recreateController.selectedIndex = canRecreate
            ? canRise ? EnumSpriteTalentControllerType.recreateAndPromote : EnumSpriteTalentControllerType.recreate
            : canRise ? EnumSpriteTalentControllerType.promote : EnumSpriteTalentControllerType.max;
        if (canRise)
            model.resList.logic.render(SpriteSystemUtils.getSpriteTalentRes(selectSpriteData.talentData.promoteNum + 1), model.talentPromoteBtn);
        model.talentPromoteBtn.redTip.logic.refreshRed();
    }

    // ---- breaking through ----

    private void onTalentPromoteBtn()
    {
        SList<TalentInfoData> rising = SpriteSystemUtils.getCanPromoteSpriteInfoData(selectSpriteData);
        if (rising.isEmpty())
            return;
        TalentInfoData chosen = rising[MathUtils.randomRange(0, rising.size())];
        SList<ResData> costs = SpriteSystemUtils.getSpriteTalentRes(selectSpriteData.talentData.promoteNum + 1);
        if (!Costs.canPay(costs))
            return;
        EventUseResData.create(costs).dispatch();
        EventSpriteTalentPromoteData.create(chosen, selectSpriteData).dispatch();
    }

    [BindSysEvent]
    private void onSpriteTalentPromote(EventSpriteTalentPromoteData evt)
    {
        BoardSpriteTalentPromoteLogic.show(new BoardSpriteTalentPromoteData { spriteData = selectSpriteData, talentInfoData = evt.infoData }, null);
        refreshSpriteTalentPromoteRes();
    }

    // ---- re-rolling ----

    private void onRecreateBtnClick()
    {
        if (selectSpriteData.rare >= GRareType.S)
        {
            BoardSpriteTalentRecreateLogic.show(new BoardSpriteTalentRecreateData { spriteSerialId = selectSpriteData.serialID }, null);
            return;
        }
        BoardNormalAdLogic.offer(GAdvertType.RefreshTalent, () => EventSpriteTalentRecreateData.create(selectSpriteData.serialID).dispatch());
    }

    [BindSysEvent]
    private void onSpriteTalentRecreate(EventSpriteTalentRecreateData evt)
    {
        // A refused re-roll has no new talents to show.
        if (evt.newTalentData != null)
            BoardSpriteTalentRecreateFinishLogic.show(new BoardSpriteTalentRecreateFinishData { spriteSerialId = evt.spriteSerialId, newTalentData = evt.newTalentData }, null);
        refreshSpriteTalent();
    }

    [BindSysEvent]
    private void onSpriteTalentRecreateFinish(EventSpriteTalentRecreateFinishData evt) => refreshSpriteTalent();

    [BindSysEvent]
    private void onSpriteTalentSelect(EventSpriteTalentSelectData evt) => refreshSpriteTalent();

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt) => refreshSpriteTalent();

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => model.talentPromoteBtn.redTip.logic.refreshRed();

    [BindSysEvent]
    private void onCurrencyUpdate(EventUpdateCurrencyData evt) => model.talentPromoteBtn.redTip.logic.refreshRed();

    public override void onDispose()
    {
        base.onDispose();
        TipsSpriteTalentDetailLogic.dispose(-1);
    }
}
