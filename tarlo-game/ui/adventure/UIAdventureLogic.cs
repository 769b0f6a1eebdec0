namespace TarloGame;

/// <summary>The map of the islands, from which every run begins.</summary>
public partial class UIAdventureLogic
{
    private const int _battleCoverDelay = 300;

    private ItemAdventureArea[] areas => [model.areaFire, model.areaIce, model.areaNatural, model.areaEarth, model.areaLightning];

    public override void onShow()
    {
        base.onShow();
        refreshNames();
        refreshLocks();
        foreach (ItemAdventureArea area in areas)
            area.setClick(_ => BoardAdventureAreaDetailLogic.show(new BoardAdventureAreaDetailData { areaId = int.Parse(area.data) }, null));
        model.towerPlace.setClick(_ => Locks.open(GLockType.Tower, static () => BoardSpaceTowerPlaceDetailLogic.show(null)));
        model.pvpPlace.setClick(_ => Locks.open(GLockType.Island, static () => BoardPvpLogic.show(null)));
    }

    private void refreshNames()
    {
        foreach (ItemAdventureArea area in areas)
            area.itemName.logic.refreshUI(int.Parse(area.data));
    }

    private void refreshLocks()
    {
        model.towerPlace.getChild("lock")!.visible = !UserSystemUtils.getFucLockState(GLockType.Tower);
        model.pvpPlace.getChild("lock")!.visible = !UserSystemUtils.getFucLockState(GLockType.Island);
    }

    [BindSysEvent]
    private void onLevel(EventAdventureLevelChangeData evt) => refreshLocks();

    [BindSysEvent]
    private void onAdventureAreaRefresh(EventAdventureAreaRefreshData evt) => refreshNames();

    [BindSysEvent]
    private void onExitAdventure(EventExitAdventureData evt) => refreshNames();

    [BindSysEvent]
    private void onInitTowerBattle(EventInitTowerBattleData evt)
    {
        GFGUIUtils.enterScreen(static over => UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.tower }, over));
        BICurTowerData.create("进入").sendAndDispose();
    }

    /// <summary>A run is prepared and paid for: the battle screen takes over behind the cover.</summary>
    [BindSysEvent]
    private void onInitAreaBattle(EventInitAreaBattleData evt) => GFGUIUtils.enterScreen(over =>
    {
        BoardAdventurePlaceDetailLogic.dispose(-1);
        UIBattleCenterLogic.show(new UIBattleCenterData { mode = EnumBattleModeType.normal }, over);
    }, _battleCoverDelay);
}
