using Battle;
using Tarlo.Layout;
using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What stands round the field in battles of every kind, and the buttons between two battles.</summary>
public partial class ItemCommonGroupLogic
{
    private const int _mostPips = 7, _mostBlessings = 5, _blessingTitle = 106, _blessingWidth = 46;

    private bool _isTeachBound;

    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    private static int mode => BattleDriverHandle.getCurMode();

    public override void onShow()
    {
        base.onShow();
        model.advStrengthenBtn.setClick(static _ => onAdvStrengthenBtnClick());
        model.speedBtn.selected = BattleSystemUtils.isBattleSpeedUp();
        model.speedBtn.onChanged.set(_ => EventSettingSwitchChangeData.create(EnumSettingSwitchType.battleSpeedUp, model.speedBtn.selected ? 1 : 0).dispatch());
        refreshTeach();
    }

    private static void onAdvStrengthenBtnClick() => BoardAdventureStrengthenLogic.show(null);

    /// <summary>The battle's speed has changed.</summary>
    public void refreshShow() => GFGUIUtils.transitionAddBattleSpeedUp(model.moveIn);

    // ---- the kinds of battle ----

    /// <summary>For adventures and the tutorial.</summary>
    public void showNormalCommonInfo()
    {
        model.battleMode.selectedIndex = mode;
        if (run is not { placeID: > 0 } || GAdventurePlaceConfig.getG(run.placeID) is not { } place)
        {
            Ctrl.errorLog("[ItemCommonGroupLogic.refreshInfo] 战斗UI显示错误！冒险战斗未初始化");
            return;
        }
        model.placeNameLb.text = place.name;
        model.placeLoader.url = place.icon;
        model.backBtn.setClick(_ => exitConfirm());
        model.bagBtn.setClick(static _ => BoardBattleBagLogic.show(null));
        model.goBtn.setClick(_ => onGoBtnClick());
        model.posBtn.setClick(_ => onPosBtnClick());
        model.blessingBtn.setClick(static _ => BoardAdventureBlessingLogic.show(null));
        model.superAdventureBtn.visible = model.hardBtn.visible = false;
        if (!BattleSystemUtils.isGuideMode() && AdventureSystemUtils.getAdventurePlaceDataByID(run.placeID) is { } saved)
            showChallenges(saved, place.area);
        refreshBlessings();
    }

    private void showChallenges(AdventurePlaceData saved, int areaID)
    {
        model.superAdventureBtn.visible = model.superAdventureBtn.selected = saved.isSuperAdventure;
        // Here it tells, and switches nothing.
        model.superAdventureBtn.mode = ButtonMode.Push;
        model.superAdventureBtn.titleLb.text = "超级";
        model.superAdventureBtn.setClick(static _ => TopTextInfoLogic.show("超级冒险开启中"));
        if (saved.hard <= 0 || AdventureSystemUtils.getAdventureAreaData(areaID) is not { } area)
            return;
        model.hardBtn.visible = true;
        model.hardBtn.logic.setInfo(saved.placeId, saved.hard, area.level, EnumAdventureHardOpenType.battle);
        model.hardBtn.setClick(_ => BoardAdventureHardLogic.show(new BoardAdventureHardData
        {
            areaLevel = area.level, openType = EnumAdventureHardOpenType.battle, placeId = saved.placeId,
        }, null));
        setAdventureTipsPos();
    }

    private void setAdventureTipsPos()
    {
        if (!model.superAdventureBtn.visible && model.hardBtn.visible)
            model.hardBtn.y = model.superAdventureBtn.y;
    }

    public void showTowerCommonInfo()
    {
        model.battleMode.selectedIndex = EnumBattleModeType.tower;
        SDAdventureData adventure = GPlayer.data.adventure;
        if (adventure.towerBattleData is not { } tower || tower.adventureRoomList.isEmpty())
        {
            Ctrl.errorLog("[ItemCommonGroupLogic.showTowerCommonInfo] 战斗UI显示错误！塔模式战斗未初始化");
            return;
        }
        model.placeNameLb.text = "第" + adventure.towerLayer + "层";
        model.placeLoader.url = GConstant.towerShowUrl;
        model.clearBtn.setClick(_ =>
        {
            // The button takes a moment to go when the team has set out.
            if (AdventureSystemUtils.getCurRoomData() is not { type: EnumAdventureRoomType.init })
                return;
            hideIdleUI();
            EventTowerClearAllSelectedUnitsData.create().dispatch();
        });
        model.goBtn.setClick(_ => onGoBtnClick_TowerMode());
        model.backBtn.setClick(_ => exitConfirm());
    }

    public void showPvpCommonInfo()
    {
        model.battleMode.selectedIndex = EnumBattleModeType.pvp;
        model.stateController.selectedIndex = EnumAdventureRoomState.pass;
        model.backBtn.setClick(_ => exitConfirm());
        model.player.logic.refreshUI(false);
    }

    /// <summary>The sprites of a duel that haven't come in yet.</summary>
    public void refreshSpriteAvatarList()
    {
        model.ownSpriteList.logic.show(BattleDriverHandle.getRemainSpriteCountInBattle(EnumUnitFaction.player));
        model.enemySpriteList.logic.show(BattleDriverHandle.getRemainSpriteCountInBattle(EnumUnitFaction.monster));
    }

    // ---- between two battles ----

    public void showIdleUI() => showIdleUI(getRoomDataByMode(mode, false));

    public void showLastRoomIdleUI(int mode) => showIdleUI(getRoomDataByMode(mode, true));

    /// <summary>On their way out the buttons take no taps.</summary>
    public void hideIdleUI()
    {
        model.idleGroup.touchable = false;
        if (model.idleGroup.visible)
            model.moveIn.playReverse();
    }

    private void playIdleUI()
    {
        model.idleGroup.touchable = true;
        model.moveIn.play();
    }

    private static AdventureRoomData? getRoomDataByMode(int mode, bool isLastRoom) =>
        mode == EnumBattleModeType.guide ? AdventureSystemUtils.getCurRoomData() : getRoomData(isLastRoom);

    private static AdventureRoomData? getRoomData(bool isLastRoom)
    {
        AdventureRoomData? room = AdventureSystemUtils.getCurRoomData();
        bool isResumed = DYAdventureData.shareData.dropOut && room?.type != EnumAdventureRoomType.init;
        return isLastRoom || isResumed ? AdventureSystemUtils.getLastPassRoomData() : room;
    }

    private void showIdleUI(AdventureRoomData? room)
    {
        if (room == null)
            return;
        model.posBtn.visible = room.type != EnumAdventureRoomType.init && !isOver(room);
        model.goBtn.title = isOver(room) ? "满载而归" : "出发";
        model.stateController.selectedIndex = EnumAdventureRoomState.pass;
        model.battleMode.selectedIndex = mode;
        refreshBlessings();
        playIdleUI();
    }

    private static bool isOver(AdventureRoomData room) => room.state == EnumAdventureRoomState.pass && AdventureSystemUtils.isLastRoom(mode, room.ID);

    /// <param name="isLastRoom">Shows the room that was passed last, not the one ahead.</param>
    public void refreshBattleModeCommonUI(bool isLastRoom, int mode)
    {
        if (getRoomData(isLastRoom) is not { } room)
            return;
        if (room.state != EnumAdventureRoomState.none)
            model.stateController.selectedIndex = room.state;
        if (mode == EnumBattleModeType.tower)
            showProgress((room.ID + 1) / 2, GPlayer.data.adventure.towerBattleData!.adventureRoomList.size() / 2);
        else if (mode is EnumBattleModeType.normal or EnumBattleModeType.guide)
            showProgress(room.ID, run.adventureRoomList.size());
    }

    /// <summary>A few rooms are shown as a row of dots.</summary>
    private void showProgress(int room, int rooms)
    {
        model.progressLb.text = room + "/" + rooms;
        bool hasPips = rooms <= _mostPips;
        model.progressLb.alpha = hasPips ? 0 : 1;
        model.roomList.itemRenderer = (index, pip) => ((Component)pip).getController("state")!.selectedPage = index + 1 == room ? "here" : index < room ? "passed" : "ahead";
        model.roomList.numItems = hasPips ? rooms : 0;
    }

    private void refreshBlessings()
    {
        SList<AdventureBlessingData> blessings = AdventureSystemUtilsNormalMode.getAdventureAllBlessing();
        model.blessingBtn.visible = model.blessingBar.visible = !blessings.isEmpty();
        int shown = Math.Min(blessings.size(), _mostBlessings), first = blessings.size() - shown;
        model.blessingList.itemRenderer = (index, cell) => ((Component)cell).getChild("icon")!.icon = GAdventureBlessingConfig.getG(blessings[first + index].blessingID)!.icon;
        model.blessingList.numItems = shown;
        model.blessingBg.width = model.blessingBtn.width = _blessingTitle + shown * _blessingWidth;
    }

    [BindSysEvent]
    private void onAddBlessing(EventAddAdventureBlessingData evt) => refreshBlessings();

    /// <summary>The tower's team stands.</summary>
    [BindSysEvent]
    private void onSelectSpritesFinish(EventSelectTowerSpritesFinishData evt) => playIdleUI();

    /// <summary>The tower's team lacks somebody again.</summary>
    [BindSysEvent]
    private void onRemoveSprite(EventRemoveAdventureSpriteData evt)
    {
        if (BattleSystemUtils.isTowerMode() && !AdventureSystemUtilsTowerMode.isTeamComplete())
            hideIdleUI();
    }

    // ---- lessons ----

    /// <summary>The book stays as long as there are lessons, unless the player hides it.</summary>
    private void refreshTeach()
    {
        model.adventureTeachBtn.visible = GPlayer.data.user.settingData.teachHideSwitch != 1 && GPlayer.data.adventure.adventureTeachDataMap.size() > 0;
        if (!model.adventureTeachBtn.visible)
            return;
        if (!_isTeachBound)
            initAdventureTeachTip();
        model.adventureTeachBtn.redTip.logic.refreshRed();
    }

    private void initAdventureTeachTip()
    {
        _isTeachBound = true;
        model.adventureTeachBtn.setClick(static _ => onAdventureTeachBtnClick());
        model.adventureTeachBtn.redTip.logic.initConfigData(GRedPointType.AdventureTeach);
        model.adventureTeachBtn.redTip.logic.addRefreshConditionFunc(AdventureSystemUtils.getNoLookTeachCount);
    }

    /// <summary>All lessons, and above them what is new.</summary>
    private static void onAdventureTeachBtnClick() => BoardAdventureTeachLogic.show(static _ =>
    {
        if (AdventureSystemUtils.getNoLookTeachCount() > 0)
            BoardTeachDetailLogic.show(null);
    });

    [BindSysEvent]
    private void onTriggerTeachPoint(EventTriggerTeachPointData evt) => refreshTeach();

    [BindSysEvent]
    private void onLookNewAdventureTeach(EventLookNewAdventureTeachData evt) => refreshTeach();
}
