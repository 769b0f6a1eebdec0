using Tarlo.Host;

namespace TarloGame;

/// <summary>The sprite tab: one sprite on its stage, four pages about it, and the grid of all sprites.</summary>
public partial class UISpriteLogic
{
    private const int _manySprites = 14;
    private const int _developerGift = 5000, _developerExperience = 2000;

    private GSpriteInfoConfig? _spriteInfo;
    private SpriteData? _selectSpriteData;
    /// <summary>Which of the two grounds is in front; the other one takes the next sprite's.</summary>
    private bool _showsBg2_1 = true;

    public override void onShow()
    {
        base.onShow();
        model.getResBtn.setClick(_ => giveResources());
        model.moduleController.onChanged.set(_ => onPageEntered());
        model.infoMove.setHook("changeInfo", () => model.moduleController.selectedIndex = model.spriteInfoNav.logic.selectIndex);
        model.spriteMove.setHook("changeSprite", refreshPanels);
        if (!find(GPlayer.data.sprite.selectSpriteSerialId))
            return;
        refreshPanels();
        model.bg2_1Loader.url = element.bg2Url;
        refreshSpriteList(true);
    }

    private GElementTypeConfig element => GElementTypeConfig.getG(_spriteInfo!.likeElement)!;

    private bool find(long spriteSerialId)
    {
        _selectSpriteData = SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialId);
        _spriteInfo = GSpriteInfoConfig.getG(_selectSpriteData?.spriteCfgId ?? 0);
        return _spriteInfo != null;
    }

    private void refreshPanels()
    {
        if (_spriteInfo == null)
            return;
        model.baseInfo.logic.show(_selectSpriteData!, _spriteInfo);
        model.bg1Loader.url = element.bg1Url;
        model.info.logic.show(_selectSpriteData!, _spriteInfo);
        model.upgrade.logic.show(_selectSpriteData!, _spriteInfo);
        model.namePlate.logic.refreshUI();
        model.talent.logic.show(_selectSpriteData!);
    }

    private void refreshSpriteList(bool scrollToTop)
    {
        model.spriteList.logic.refreshUI();
        if (scrollToTop)
            model.spriteList.logic.scrollToTop();
    }

    /// <summary>The panels change while they are out of sight; the ground fades from one element to the other.</summary>
    private void select(long spriteSerialId)
    {
        if (!find(spriteSerialId))
            return;
        model.spriteMove.play();
        model.infoMove.play();
        (_showsBg2_1 ? model.bg2_2Loader : model.bg2_1Loader).url = element.bg2Url;
        model.bgFadeInOut.play(_showsBg2_1 ? "" : "bgFadeOut", _showsBg2_1 ? "bgFadeOut" : "bgFadeIn");
        _showsBg2_1 = !_showsBg2_1;
    }

    // ---- the sprite changes ----

    [BindSysEvent]
    private void onSpriteSelect(EventSpriteSelectData evt) => select(evt.spriteSerialId);

    [BindSysEvent]
    private void onSpriteRelease(EventSpriteReleaseData evt) => onReleased();

    [BindSysEvent]
    private void onSpriteBatchRelease(EventSpriteBatchReleaseData evt) => onReleased();

    private void onReleased()
    {
        select(GPlayer.data.sprite.selectSpriteSerialId);
        refreshSpriteList(false);
    }

    [BindSysEvent]
    private void onRefreshSpriteList(EventAddSpriteData evt) => refreshSpriteList(true);

    /// <summary>The room for sprites grows with the adventure level.</summary>
    [BindSysEvent]
    private void onAddAdvExp(EventAddAdvExpData evt) => refreshSpriteList(true);

    [BindSysEvent]
    private void onSpriteUpgrade(EventSpriteUpgradeData evt) => onRisen("effects/level-up");

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt) => onRisen("effects/promotion");

    private void onRisen(string effect)
    {
        refreshLevel();
        ScreenEffects.play(model.baseInfo, effect, model.baseInfo.bodyLoader.x + model.baseInfo.bodyLoader.width / 2, model.baseInfo.bodyLoader.y + model.baseInfo.bodyLoader.height / 2);
        model.baseInfo.upGrade.play();
    }

    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt) => refreshLevel();

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt) => refreshLevel();

    [BindSysEvent]
    private void onTalentPromote(EventSpriteTalentPromoteData evt) => refreshLevel();

    private void refreshLevel()
    {
        if (_spriteInfo == null)
            return;
        model.info.logic.refreshSpriteLevelInfo();
        model.upgrade.logic.refreshSpriteLevel();
    }

    // ---- pages ----

    [BindSysEvent]
    private void onSpriteInfoNavChange(EventSpriteInfoNavChangeData evt)
    {
        if (evt.playAni)
            model.infoMove.play();
        else
            model.moduleController.selectedIndex = model.spriteInfoNav.logic.getPage(evt.selectBtn);
    }

    private void onPageEntered()
    {
        switch (model.moduleController.selectedIndex)
        {
            case EnumUISpriteModuleType.upgrade:
                model.upgrade.logic.refreshRedPointTip();
                GuideSystemUtils.tryEnterGuide(905, model.upgrade.upgradeBtn, null);
                break;
            case EnumUISpriteModuleType.namePlate:
                model.namePlate.logic.refreshRedPointTip();
                GuideSystemUtils.tryEnterGuide(1301, null, model.namePlate);
                break;
            case EnumUISpriteModuleType.talent:
                GuideSystemUtils.tryEnterGuide(1401, null, model.talent);
                break;
        }
    }

    /// <summary>The tab opens on its first page, with all sprites; the tutorial may go on at the upgrade.</summary>
    [BindSysEvent]
    private void onBottomNavChnageModule(EventChangeModuleData evt)
    {
        if (evt.moduleType != EnumViewModuleType.sprite)
            return;
        EventSpriteInfoNavChangeData.create(GuideSystemUtils.isGuidable(905) ? model.spriteInfoNav.upgradeBtn : model.spriteInfoNav.infoBtn, false).dispatch();
        model.spriteList.logic.curSpriteEleType = 0;
        refreshSpriteList(true);
        GuideSystemUtils.tryEnterGuide(902, model.spriteList.spriteList.getChildAt(0), null);
        if (SpriteSystemUtils.getSpriteCount() <= _manySprites)
            return;
        SpriteBaseInfo panel = model.baseInfo;
        Vector2 point = panel.transformPoint(new Vector2(panel.releaseBtn.x, panel.releaseBtn.y), model.parent!);
        GuideSystemUtils.tryEnterGuide(1801, point, null);
    }

    [BindSysEvent]
    private void onGuidePassed(EventGuideSetPassedData evt)
    {
        GuideSystemUtils.tryEnterGuide(903, null, model.guideArea);
        GuideSystemUtils.tryEnterGuide(904, model.spriteInfoNav.upgradeBtn, null);
    }

    /// <summary>For developers; the layout hides the button.</summary>
    private static void giveResources()
    {
        var rewards = new SList<RewardData>();
        GResConfig.getGDic().forEachValue(row => rewards.add(new RewardData { resID = row.key, count = _developerGift, rewardType = EnumRewardType.res }));
        rewards.sort((a, b) => a.resID - b.resID);
        EventSendRewardData.create(rewards, EnumSendRewardType.normal).dispatch();
        EventAddAdvExpData.create(_developerExperience).dispatch();
    }
}
