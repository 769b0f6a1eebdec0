namespace TarloGame;

/// <summary>The sprite on its stage, with its name, its rarity and the way home.</summary>
public partial class SpriteBaseInfoLogic
{
    private const int _refused = 0, _allowed = 1, _fewest = 3;

    private SpriteData _sprite = null!;
    private GSpriteInfoConfig _config = null!;
    /// <summary>The element of the grid; a release chooses the next sprite from there.</summary>
    private int _element;

    public override void onShow()
    {
        base.onShow();
        model.quality.setClick(_ => promote());
        model.quality.redPointTip.logic.initConfigData(GRedPointType.SpritePrmotion);
        model.quality.redPointTip.logic.addRefreshConditionFunc(static () => SpriteSystemUtils.spriteCanPromotion() ? 1 : 0);
        model.releaseBtn.setClick(_ => release());
    }

    public void show(SpriteData sprite, GSpriteInfoConfig config)
    {
        (_sprite, _config) = (sprite, config);
        model.bodyLoader.url = config.bodyUrl;
        model.eleLoader.url = GElementTypeConfig.getG(config.likeElement)?.iconUrl ?? "";
        refreshQuality();
        refreshReleaseState();
    }

    private void refreshQuality()
    {
        model.nameLb.text = _config.name + SpriteTexts.rareMark(_sprite.rare);
        model.quality.qualityLoader.url = GRareTypeConfig.getG(_sprite.rare)?.iconUrl ?? "";
        model.quality.redPointTip.logic.refreshRed();
    }

    private void refreshReleaseState() =>
        model.releaseBtn.stateController.selectedIndex = DispatchSystemUtils.spriteIsDispatchState(_sprite.serialID) || _sprite.isLock ? _refused : _allowed;

    private void promote()
    {
        if (_sprite.rare < GRareType.S)
            BoardSpritePromotionLogic.show(new BoardSpritePromotionData { spriteSerialId = _sprite.serialID }, null);
        else
            TopTextInfoLogic.show((_sprite.rare == GRareType.S ? "S" : "SS") + "级精灵无法晋升");
    }

    private void release()
    {
        if (DispatchSystemUtils.spriteIsDispatchState(_sprite.serialID))
            TopTextInfoLogic.show("精灵在派遣中，不可遣散");
        else if (_sprite.isLock)
            TopTextInfoLogic.show("精灵已锁定，不可遣散");
        else if (SpriteSystemUtils.getSpriteCount() > _fewest)
            BoardSpriteReleaseLogic.show(new BoardSpriteReleaseData { spriteSerialId = _sprite.serialID, eleType = _element }, null);
        else
            TopTextInfoLogic.show("精灵数量过少，不可遣散");
    }

    [BindSysEvent]
    private void onAddDispatchSpriteData(EventAddDispatchSpriteData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onUpdateDispatchCellState(EventUpdateDispatchCellData evt)
    {
        if (evt.state == EnumDispatchCellState.getState)
            refreshReleaseState();
    }

    [BindSysEvent]
    private void onSpriteLock(EventSpriteLockData evt) => refreshReleaseState();

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt) => refreshQuality();

    [BindSysEvent]
    private void onSpriteElement(EventSpriteEleFilterData evt)
    {
        if (evt.openType == EnumSpriteEleOpenType.spriteListUI)
            _element = evt.eleType;
    }

    /// <summary>The tab opens with all elements.</summary>
    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt)
    {
        if (evt.moduleType == EnumViewModuleType.sprite)
            _element = 0;
    }
}
