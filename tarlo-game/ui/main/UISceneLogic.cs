namespace TarloGame;

public partial class UISceneData
{
    /// <summary>The page to show first: 1 shop, 2 sprites, 3 adventure, 4 bag, 5 dispatch.</summary>
    public int moduleType = EnumViewModuleType.adventure;
}

/// <summary>The town with its five pages. Once open it stays, beneath battles and boards.</summary>
public partial class UISceneLogic
{
    private const int _firstSpriteStep = 902, _spriteSteps = 4;

    /// <summary>Opens the town unless it stands already.</summary>
    public static void open(Action<bool> over)
    {
        if (!isOpen)
        {
            show(over);
            return;
        }
        UINavigationLogic.onTownBack();
        over(true);
    }

    public override void onShow()
    {
        base.onShow();
        UILoadLogic.dispose(-1);
        EventChangeModuleData.create(isTaughtAboutSprites ? EnumViewModuleType.sprite : showData.moduleType).dispatch();
        TimeDriver.instance.callLater(loadPages);
        // What was paid for and not answered when the game ended.
        BoardSpriteTalentRecreateFinishLogic.askAgain();
    }

    /// <summary>While the door is shut, and after the pages have laid themselves out: each is whole when it is first opened.</summary>
    private void loadPages()
    {
        if (!IsDisposed())
            model.loadPictures();
    }

    /// <summary>The tutorial was broken off on the sprite page and goes on there.</summary>
    private static bool isTaughtAboutSprites => Enumerable.Range(_firstSpriteStep, _spriteSteps).Any(GuideSystemUtils.isGuidable);

    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt) => model.moduleController.selectedIndex = evt.moduleType;

    /// <summary>With the egg's board gone, the tutorial goes on at once.</summary>
    [BindSysEvent]
    private void onHideEggOpenPage(EventHideEggOpenPageData evt)
    {
        if (GuideSystemUtils.isFinishedByGroupID(EnumGuideGroup.hatching))
            GuideSteps.offer();
    }

    /// <summary>As if an egg's board had been closed.</summary>
    public void testHideEgg() => onHideEggOpenPage(EventHideEggOpenPageData.create());

    [BindSysEvent]
    private void onSendReward(EventSendRewardData evt)
    {
        // A run's rewards have their own boards, and so do eggs and levels.
        if (evt.type is not (EnumSendRewardType.dispatch or EnumSendRewardType.shop or >= EnumSendRewardType.ad and <= EnumSendRewardType.spriteBatchRelease) || evt.resultList == null)
            return;
        // The event is used again before the board is built.
        var rewards = new SList<RewardData>();
        rewards.addAll(evt.resultList);
        BoardGetRewardLogic.show(new BoardGetRewardData { resultList = rewards }, null);
    }
}
