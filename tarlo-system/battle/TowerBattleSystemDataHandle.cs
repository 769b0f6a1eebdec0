namespace TarloSystem;

/// <summary>The tower run.</summary>
public sealed class TowerBattleSystemDataHandle : IBattleSystemDataHandle
{
    private static TowerModeData? tower => GPlayer.data.adventure.towerBattleData;

    public int mode => EnumBattleModeType.tower;

    public SList<AdventureRoomData>? getAdventureRoomDatas()
    {
        if (tower != null)
            return tower.adventureRoomList;
        Ctrl.errorLog("爬塔模式获取房间失败！找不到当前区域战斗数据");
        return null;
    }

    public void sceneLogicReissueReward(AdventureRoomData roomData)
    {
        if (roomData.state == EnumAdventureRoomState.pass && AdventureSystemUtilsTowerMode.isLastRoomByRoomID(roomData.ID))
            EventExitTowerBattleData.create().dispatch();
    }

    public void rebuildRoomReward() { }

    public static SMap<long, AdventureSpriteData>? getCurRoomMonsterSpriteDatas() => tower?.curRoomMonsterSpriteDatas;

    public static AdventureSpriteData? getCurRoomMonsterSpriteDataBySaveSerialID(long serialID) => getCurRoomMonsterSpriteDatas()?.get(serialID);

    /// <summary>Drops an attempt that was left open.</summary>
    public static void resetTowerData()
    {
        if (tower is { isPass: false, isFail: false })
            BICurTowerData.create("撤退").sendAndDispose();
        GPlayer.data.adventure.towerBattleData = null;
    }
}
