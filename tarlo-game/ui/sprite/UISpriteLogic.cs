namespace TarloGame;

/// <summary>The sprite tab: one sprite on its stage, four pages about it, and the grid of all sprites.</summary>
public partial class UISpriteLogic
{
    private const int _developerGift = 5000, _developerExperience = 2000;

    private GSpriteInfoConfig? spriteInfo;
    private SpriteData? selectSpriteData;
    /// <summary>The sprite's rarity as the page shows it: a promotion begins there.</summary>
    private int _shownRare;
    /// <summary>Which of the two grounds is in front; the other one takes the next sprite's.</summary>
    private bool showBg2_1Loader = true;

    public override void onShow()
    {
        base.onShow();
        model.getResBtn.setClick(_ => giveResources());
        model.moduleController.onChanged.set(_ => onModuleChanged());
        model.infoMove.setHook("changeInfo", () =>
        {
            setPagesInert(false);
            model.moduleController.selectedIndex = model.spriteInfoNav.logic.selectIndex;
        });
        model.spriteMove.setHook("changeSprite", refreshPanels);
        refreshUI();
    }

    private void refreshUI()
    {
        if (!find(GPlayer.data.sprite.selectSpriteSerialId))
            return;
        refreshPanels();
        refreshSpriteEleBgBInfo(true);
        refreshSpriteList(true);
    }

    private GElementTypeConfig element => GElementTypeConfig.getG(spriteInfo!.likeElement)!;

    private bool find(long spriteSerialId)
    {
        selectSpriteData = SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialId);
        spriteInfo = GSpriteInfoConfig.getG(selectSpriteData?.spriteCfgId ?? 0);
        return spriteInfo != null;
    }

    private void refreshPanels()
    {
        if (spriteInfo == null)
            return;
        _shownRare = selectSpriteData!.rare;
        model.baseInfo.inert = false;
        refreshSpriteBaseInfo();
        refreshSpriteInfo();
        refreshSpriteLevel();
        refreshSpriteNamePlate();
        refreshSpriteTalent();
    }

    private void refreshSpriteBaseInfo()
    {
        model.baseInfo.logic.refreshUI(selectSpriteData!, spriteInfo!);
        model.bg1Loader.url = element.bg1Url;
    }

    private void refreshSpriteInfo() => model.info.logic.refreshUI(selectSpriteData!, spriteInfo!);

    private void refreshSpriteLevel() => model.upgrade.logic.refreshUI(selectSpriteData!, spriteInfo!);

    private void refreshSpriteNamePlate() => model.namePlate.logic.refreshUI();

    private void refreshSpriteTalent() => model.talent.logic.refreshUI(selectSpriteData!);

    private void refreshSpriteEleBgBInfo(bool isBg2_1Show) => (isBg2_1Show ? model.bg2_1Loader : model.bg2_2Loader).url = element.bg2Url;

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
        model.baseInfo.inert = true;
        model.spriteMove.play();
        turnPage();
        refreshSpriteEleBgBInfo(!showBg2_1Loader);
        model.bgFadeInOut.play(showBg2_1Loader ? "" : "bgFadeOut", showBg2_1Loader ? "bgFadeOut" : "bgFadeIn");
        showBg2_1Loader = !showBg2_1Loader;
    }

    /// <summary>Until the other sprite or page is there, a quick tap meant for it would release, raise or pay for what was there before.</summary>
    private void turnPage()
    {
        setPagesInert(true);
        model.infoMove.play();
    }

    private void setPagesInert(bool isInert) => model.info.inert = model.upgrade.inert = model.namePlate.inert = model.talent.inert = isInert;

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
    private void onSpriteUpgrade(EventSpriteUpgradeData evt)
    {
        GameC.fgui.playCommonSound("ui_levelup", 1);
        refreshLevel();
        ScreenEffects.play(model.baseInfo, "effects/level-up", model.baseInfo.bodyLoader);
        model.baseInfo.upGrade.play();
    }

    [BindSysEvent]
    private void onSpritePromotion(EventSpritePromotionData evt)
    {
        refreshLevel();
        if (selectSpriteData is not { } sprite || _shownRare == sprite.rare)
            return;
        // Over the town's bars too.
        PromotionMomentLogic.play(model.parent!, sprite, spriteInfo!, _shownRare, () => model.baseInfo.upGrade.play());
        _shownRare = sprite.rare;
    }

    [BindSysEvent]
    private void onStoneInlay(EventStoneInlayData evt) => refreshLevel();

    [BindSysEvent]
    private void onStoneEnhance(EventStoneEnhanceData evt) => refreshLevel();

    [BindSysEvent]
    private void onTalentPromote(EventSpriteTalentPromoteData evt) => refreshLevel();

    [BindSysEvent]
    private void onTalentsChosen(EventSpriteTalentRecreateFinishData evt) => refreshLevel();

    private void refreshLevel()
    {
        if (spriteInfo == null)
            return;
        model.info.logic.refreshSpriteLevelInfo();
        model.upgrade.logic.refreshSpriteLevel();
        model.upgrade.logic.refreshRedPointTip();
    }

    // ---- pages ----

    [BindSysEvent]
    private void onSpriteInfoNavChange(EventSpriteInfoNavChangeData evt)
    {
        if (evt.playAni)
            turnPage();
        else
            model.moduleController.selectedIndex = model.spriteInfoNav.logic.getPage(evt.selectBtn);
    }

    private void onModuleChanged()
    {
        switch (model.moduleController.selectedIndex)
        {
            case EnumUISpriteModuleType.upgrade:
                model.upgrade.logic.refreshRedPointTip();
                GuideSteps.offer(905);
                break;
            case EnumUISpriteModuleType.namePlate:
                model.namePlate.logic.refreshRedPointTip();
                GuideSteps.offer(1301);
                break;
            case EnumUISpriteModuleType.talent:
                GuideSteps.offer(1401);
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
        // It stands on the stage, so it has been looked at.
        if (SpriteSystemUtils.getSelectedSprite() is { newSprite: true } shown)
            EventSelectNewSpriteData.create(shown.serialID).dispatch();
        refreshSpriteList(true);
        GuideSteps.offer(902);
        GuideSteps.offer(1801);
    }

    [BindSysEvent]
    private void onGuidePassedEvent(EventGuideSetPassedData evt)
    {
        GuideSteps.offer(903);
        GuideSteps.offer(904);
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
