namespace TarloGame;

/// <summary>The town's lower bar: one button for each page, some of them locked at first.</summary>
public partial class UINavigationLogic
{
    /// <summary>The bar's upper edge, where the pages end.</summary>
    public static float heightValue { get; private set; }

    /// <summary>Until the door has opened.</summary>
    private const int _doorTime = 900;

    private static int _toldLevel;

    private int selectIndex;

    private static SDShopData shop => GPlayer.data.shop;
    private static SDDispatchData dispatch => GPlayer.data.dispatch;

    public override void onShow()
    {
        base.onShow();
        heightValue = model.y;
        bindBadge(model.shopBtn, GRedPointType.RefreshShopSaleMap, () => shop.showSaleMapTip ? 1 : 0);
        bindBadge(model.dispatchBtn, GRedPointType.RefreshDispatchGetReward, () => DispatchSystemUtils.getFinishDispatchCell().size() + (dispatch.showDispatchLockTip ? 1 : 0));
        bindBadge(model.adventureBtn, GRedPointType.AdventureGameLevelingFinishNav, null);
        bindBadge(model.packBtn, GRedPointType.BagNav, null);
        refreshNewSpriteTip();
        refreshInfo();
        model.spriteBtn.setClick(_ => choose(EnumViewModuleType.sprite));
        model.adventureBtn.setClick(_ => choose(EnumViewModuleType.adventure));
        model.packBtn.setClick(_ => choose(EnumViewModuleType.pack));
        model.shopBtn.setClick(_ => chooseLocked(EnumViewModuleType.shop, GLockType.Shop));
        model.dispatchBtn.setClick(_ => chooseLocked(EnumViewModuleType.dispatch, GLockType.Dispatch));
        onTownBack();
    }

    /// <summary>The door to the town is about to open.</summary>
    public static void onTownBack() => TimeDriver.instance.setTimeOut(tellLevel, _doorTime);

    /// <summary>Of a level that a run has brought the player hears when the town is there again.</summary>
    private static void tellLevel()
    {
        int level = UserSystemUtils.getAdventureLevelData().level;
        if (_toldLevel > 0 && level > _toldLevel)
        {
            GameC.fgui.playCommonSound("ui_levelup", 1);
            TopTextInfoLogic.show("冒险等级升到" + level + "级！" + (opens(GLockType.Shop) ? "商店开门了" : opens(GLockType.Dispatch) ? "可以派遣精灵了" : ""));
        }
        _toldLevel = level;

        bool opens(int lockID) => GLockTypeConfig.getG(lockID) is { } gate && gate.param > _toldLevel && gate.param <= level;
    }

    private static void bindBadge(NavigationBtn button, int tag, Func<int>? condition)
    {
        ItemRedPointLogic badge = button.redPointTip.logic;
        badge.initConfigData(tag);
        if (condition != null)
            badge.addRefreshConditionFunc(condition);
        badge.refreshRed();
    }

    // ---- taps ----

    private bool choose(int page)
    {
        if (selectIndex == page)
            return false;
        selectIndex = page;
        EventChangeModuleData.create(page).dispatch();
        return true;
    }

    private void chooseLocked(int page, int lockID)
    {
        if (!UserSystemUtils.getFucLockState(lockID))
        {
            Locks.tell(lockID);
            model.navigationController.selectedIndex = model.navigationController.previousIndex;
            return;
        }
        if (!choose(page))
            return;
        if (page == EnumViewModuleType.shop && shop.showSaleMapTip)
        {
            TopTextInfoLogic.show("杂货店已刷新！");
            EventRefreshShopSaleRedPointTipData.create().dispatch();
        }
        if (page == EnumViewModuleType.dispatch && dispatch.showDispatchLockTip)
            EventRefreshDispatchLockTipData.create().dispatch();
    }

    // ---- what changes ----

    [BindSysEvent]
    private void onChangeModule(EventChangeModuleData evt) => model.navigationController.selectedIndex = selectIndex = evt.moduleType;

    private void refreshInfo()
    {
        show(model.shopBtn, GLockType.Shop);
        show(model.dispatchBtn, GLockType.Dispatch);

        static void show(NavigationBtn button, int lockID) =>
            button.stateController.selectedIndex = UserSystemUtils.getFucLockState(lockID) ? EnumNavigationState.unlockState : EnumNavigationState.lockState;
    }

    private void refreshNewSpriteTip() => model.spriteBtn.newSpriteTip.visible = SpriteSystemUtils.isNewSpriteInBag();

    [BindSysEvent]
    private void onLevel(EventAdventureLevelChangeData evt)
    {
        refreshInfo();
        model.dispatchBtn.redPointTip.logic.refreshRed();
        // Sprites that were out alone bring levels too.
        if (!UIBattleCenterLogic.isOpen)
            onTownBack();
    }

    [BindSysEvent]
    private void onSaleMap(EventRefreshShopSaleMapData evt)
    {
        if (selectIndex == EnumViewModuleType.shop)
            EventRefreshShopSaleRedPointTipData.create().dispatch();
        model.shopBtn.redPointTip.logic.refreshRed();
    }

    [BindSysEvent]
    private void onSaleTip(EventRefreshShopSaleRedPointTipData evt) => model.shopBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onDispatchCell(EventUpdateDispatchCellData evt) => model.dispatchBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onDispatchLock(EventRefreshDispatchLockTipData evt) => model.dispatchBtn.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onAddSprite(EventAddSpriteData evt) => refreshNewSpriteTip();

    [BindSysEvent]
    private void onSelectNewSprite(EventSelectNewSpriteData evt) => refreshNewSpriteTip();

    [BindSysEvent]
    private void onRelease(EventSpriteReleaseData evt) => refreshNewSpriteTip();

    [BindSysEvent]
    private void onBatchRelease(EventSpriteBatchReleaseData evt) => refreshNewSpriteTip();

    [BindSysEvent]
    private void onOpenEgg(EventOpenSpriteEggData evt) => model.packBtn.redPointTip.logic.refreshRed();
}
