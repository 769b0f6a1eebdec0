using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>A sprite's talents, six at most. Breaking through raises one of them; re-rolling draws others.</summary>
public partial class SpriteTalentLogic
{
    private const int _inRow = 3;

    private SpriteData _sprite = null!;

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

    public void show(SpriteData sprite)
    {
        _sprite = sprite;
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
        list.itemRenderer = (index, cell) => ((ItemSpriteTalent)cell).logic.show(_sprite.talentData, first + index, EnumSpriteTalentFrom.spriteInfo);
        list.numItems = _inRow;
    }

    private void refreshSpriteTalentPromoteRes()
    {
        bool canRise = !SpriteSystemUtils.getCanPromoteSpriteInfoData(_sprite).isEmpty();
        model.gRes.visible = canRise;
        model.gMax.visible = !canRise;
        // Below S a sprite is re-rolled only once.
        bool canRecreate = _sprite.rare >= GRareType.S || !_sprite.isRecreate;
        model.recreateController.selectedIndex = canRecreate
            ? canRise ? EnumSpriteTalentControllerType.recreateAndPromote : EnumSpriteTalentControllerType.recreate
            : canRise ? EnumSpriteTalentControllerType.promote : EnumSpriteTalentControllerType.max;
        if (canRise)
            model.resList.logic.render(SpriteSystemUtils.getSpriteTalentRes(_sprite.talentData.promoteNum + 1));
        model.talentPromoteBtn.redTip.logic.refreshRed();
    }

    // ---- breaking through ----

    private void onTalentPromoteBtn()
    {
        SList<TalentInfoData> rising = SpriteSystemUtils.getCanPromoteSpriteInfoData(_sprite);
        if (rising.isEmpty())
            return;
        TalentInfoData chosen = rising[MathUtils.randomRange(0, rising.size())];
        SList<ResData> costs = SpriteSystemUtils.getSpriteTalentRes(_sprite.talentData.promoteNum + 1);
        if (!Costs.canPay(costs))
            return;
        EventUseResData.create(costs).dispatch();
        EventSpriteTalentPromoteData.create(chosen, _sprite).dispatch();
    }

    [BindSysEvent]
    private void onSpriteTalentPromote(EventSpriteTalentPromoteData evt)
    {
        BoardSpriteTalentPromoteLogic.show(new BoardSpriteTalentPromoteData { spriteData = _sprite, talentInfoData = evt.infoData }, null);
        refreshSpriteTalentPromoteRes();
    }

    // ---- re-rolling ----

    private void onRecreateBtnClick()
    {
        if (_sprite.rare >= GRareType.S)
        {
            BoardSpriteTalentRecreateLogic.show(new BoardSpriteTalentRecreateData { spriteSerialId = _sprite.serialID }, null);
            return;
        }
        BoardNormalAdLogic.offer(GAdvertType.RefreshTalent, () => EventSpriteTalentRecreateData.create(_sprite.serialID).dispatch());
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
    private void onSpritePromotion(EventSpritePromotionData evt) => refreshSpriteTalent();

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => model.talentPromoteBtn.redTip.logic.refreshRed();

    public override void onDispose()
    {
        base.onDispose();
        TipsSpriteTalentDetailLogic.dispose(-1);
    }
}
