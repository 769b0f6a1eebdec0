namespace TarloGame;

/// <summary>The sprite on its stage, with its name, its rarity and the way home.</summary>
public partial class SpriteBaseInfoLogic
{
    private const int _refused = 0, _allowed = 1, _fewest = 3;

    private SpriteData selectSpriteData = null!;
    private GSpriteInfoConfig spriteInfo = null!;
    /// <summary>The element of the grid; a release chooses the next sprite from there.</summary>
    private int curSpriteEleType;

    public override void onShow()
    {
        base.onShow();
        model.quality.setClick(_ => promote());
        model.promoteLb.setClick(_ => promote());
        model.quality.redPointTip.logic.initConfigData(GRedPointType.SpritePrmotion);
        model.quality.redPointTip.logic.addRefreshConditionFunc(static () => SpriteSystemUtils.spriteCanPromotion() ? 1 : 0);
        model.releaseBtn.setClick(_ => release());
    }

    public void refreshUI(SpriteData sprite, GSpriteInfoConfig config)
    {
        (selectSpriteData, spriteInfo) = (sprite, config);
        refreshSpriteBaseInfo();
    }

    private void refreshSpriteBaseInfo()
    {
        model.bodyLoader.url = spriteInfo.bodyUrl;
        model.eleLoader.url = GElementTypeConfig.getG(spriteInfo.likeElement)?.iconUrl ?? "";
        refreshName();
        refreshReleaseState();
        refreshQuality();
    }

    private void refreshName() => model.nameLb.text = spriteInfo.name + SpriteTexts.rareMark(selectSpriteData.rare);

    private void refreshQuality()
    {
        model.quality.qualityLoader.url = GRareTypeConfig.getG(selectSpriteData.rare)?.iconUrl ?? "";
        model.promoteLb.visible = selectSpriteData.rare < GRareType.S;
        model.quality.redPointTip.logic.refreshRed();
    }

    private void refreshReleaseState()
    {
        if (selectSpriteData != null)
            model.releaseBtn.stateController.selectedIndex = DispatchSystemUtils.spriteIsDispatchState(selectSpriteData.serialID) || selectSpriteData.isLock ? _refused : _allowed;
    }

    private void promote()
    {
        if (selectSpriteData.rare < GRareType.S)
            BoardSpritePromotionLogic.show(new BoardSpritePromotionData { spriteSerialId = selectSpriteData.serialID }, null);
        else
            TopTextInfoLogic.refuse((selectSpriteData.rare == GRareType.S ? "S" : "SS") + "级精灵无法晋升");
    }

    private void release()
    {
        if (DispatchSystemUtils.spriteIsDispatchState(selectSpriteData.serialID))
            TopTextInfoLogic.refuse("精灵在派遣中，不可遣散");
        else if (selectSpriteData.isLock)
            TopTextInfoLogic.refuse("精灵已锁定，不可遣散");
        else if (SpriteSystemUtils.getSpriteCount() > _fewest)
            BoardSpriteReleaseLogic.show(new BoardSpriteReleaseData { spriteSerialId = selectSpriteData.serialID, eleType = curSpriteEleType }, null);
        else
            TopTextInfoLogic.refuse("精灵数量过少，不可遣散");
    }

    [BindSysEvent]
    private void onAddDispatchSpriteData(EventAddDispatchSpriteData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onRemoveDispatchSpriteData(EventRemoveDispatchSpriteData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onUpdateDispatchCellState(EventUpdateDispatchCellData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onResUpdate(EventResUpdateData evt) => model.quality.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onSpriteLock(EventSpriteLockData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt)
    {
        refreshName();
        refreshQuality();
    }

    [BindSysEvent]
    private void onSpriteElement(EventSpriteEleFilterData evt)
    {
        if (evt.openType == EnumSpriteEleOpenType.spriteListUI)
            curSpriteEleType = evt.eleType;
    }

    /// <summary>The tab opens with all elements.</summary>
    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt)
    {
        if (evt.moduleType != EnumViewModuleType.sprite)
            return;
        curSpriteEleType = 0;
        refreshReleaseState();
    }
}
