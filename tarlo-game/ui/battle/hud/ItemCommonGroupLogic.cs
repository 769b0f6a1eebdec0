using Tarlo.Toolkit;

namespace TarloGame;

/// <summary>What stands round the field.</summary>
public partial class ItemCommonGroupLogic
{
    private const int _mostPips = 7;

    private const float _towerGoPlace = 1240;

    public void bind(Action<EventContext> back, Action<EventContext> bag, Action go)
    {
        model.backBtn.setClick(back);
        model.blessingBtn.setClick(static _ => BoardAdventureBlessingLogic.show(null));
        model.bagBtn.setClick(bag);
        model.goBtn.setClick(_ =>
        {
            model.goBtn.visible = false;
            go();
        });
        model.speedBtn.setClick(_ =>
        {
            int faster = GPlayer.data.user.settingData.battleSpeedUp == 1 ? 0 : 1;
            EventSettingSwitchChangeData.create(EnumSettingSwitchType.battleSpeedUp, faster).dispatch();
            refreshSpeed();
        });
        model.teachBtn.setClick(static _ => BoardTeachDetailLogic.show(null));
        refreshTeach();
        // The tutorial is never fast.
        model.speedBtn.visible = !BattleSystemUtils.isGuideMode();
        refreshSpeed();
    }

    /// <summary>Rules that came up and weren't looked at yet.</summary>
    private void refreshTeach() => model.teachBtn.visible = GPlayer.data.user.settingData.teachHideSwitch != 1 && AdventureSystemUtils.getNoLookTeachCount() > 0;

    [BindSysEvent]
    private void onTeachPoint(EventTriggerTeachPointData evt) => refreshTeach();

    [BindSysEvent]
    private void onLookTeach(EventLookNewAdventureTeachData evt) => refreshTeach();

    /// <summary>Follows the battle's speed; called when the screen opens and whenever the player changes it.</summary>
    public void refreshShow() => refreshSpeed();

    private void refreshSpeed() => model.speedBtn.title = BattleSystemUtils.isBattleSpeedUp() ? "快" : "加速";

    public void refresh(AdventureRoomData room)
    {
        AreaBattleData run = GPlayer.data.adventure.curAreaBattleData;
        GAdventurePlaceConfig? place = GAdventurePlaceConfig.getG(run.placeID);
        model.placeNameLb.text = place?.name ?? "";
        model.placeLoader.url = place?.icon ?? "";
        bool hasPips = run.adventureRoomList.size() <= _mostPips;
        model.progressLb.text = hasPips ? "" : room.ID + " / " + run.adventureRoomList.size();
        model.roomList.itemRenderer = (index, pip) => ((Component)pip).getController("state")!.selectedPage = index + 1 == room.ID ? "here" : index < room.ID ? "passed" : "ahead";
        model.roomList.numItems = hasPips ? run.adventureRoomList.size() : 0;
        SList<AdventureBlessingData> blessings = run.adventureBlessingList;
        model.blessingList.itemRenderer = (index, cell) => ((Component)cell).getChild("icon")!.icon = GAdventureBlessingConfig.getG(blessings[index].blessingID)!.icon;
        model.blessingList.numItems = blessings.size();
        showBlessings(!blessings.isEmpty());
    }

    private void showBlessings(bool isShown) =>
        model.blessingBtn.visible = model.blessingBg.visible = model.blessingTitleLb.visible = model.blessingList.visible = isShown;

    /// <summary>Two rooms of the tower make one battle.</summary>
    public void refreshTower(AdventureRoomData room)
    {
        SDAdventureData adventure = GPlayer.data.adventure;
        model.placeNameLb.text = "第" + adventure.towerLayer + "层";
        model.placeLoader.url = GConstant.towerShowUrl;
        model.progressLb.text = (room.ID + 1) / 2 + " / " + adventure.towerBattleData!.adventureRoomList.size() / 2;
        showBlessings(false);
        model.goBtn.visible = false;
        // The field is full here; the way on lies below it.
        model.goBtn.y = _towerGoPlace;
    }

    /// <summary>A duel has neither rooms nor a bag, but a friend and six sprites on each side.</summary>
    public void showDuel()
    {
        foreach (UIObject part in (ReadOnlySpan<UIObject>)[model.placeNameLb, model.placeLoader, model.progressLb, model.bagBtn, model.goBtn, model.blessingBtn, model.blessingBg, model.blessingTitleLb, model.blessingList])
            part.visible = false;
        model.player.visible = model.ownSpriteList.visible = model.enemySpriteList.visible = true;
        model.player.logic.refreshUI(false);
    }

    /// <summary>Lets the player go on to the next room.</summary>
    public void showGo() => model.goBtn.visible = true;
}
