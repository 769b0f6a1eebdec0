namespace TarloSystem;

// Finding one's way through the rooms, in whatever mode.
public static partial class AdventureSystemUtils
{
    private static SList<AdventureRoomData>? getRooms()
    {
        if (BattleSystemUtils.getBattleSystemDataHandle()?.getAdventureRoomDatas() is { } rooms && !rooms.isEmpty())
            return rooms;
        Ctrl.log("[AreaBattleUtils.getCurRoomData]获取房间失败！冒险房间数据未初始化");
        return null;
    }

    /// <summary>The room that was opened last.</summary>
    public static AdventureRoomData? getCurRoomData()
    {
        if (getRooms() is not { } rooms)
            return null;
        for (int i = 1; i < rooms.size(); i++)
            if (rooms[i].state == EnumAdventureRoomState.none)
                return rooms[i - 1];
        return rooms.getLast();
    }

    public static AdventureRoomData? getLastPassRoomData()
    {
        if (getRooms() is not { } rooms)
            return null;
        for (int i = rooms.size() - 1; i >= 0; i--)
            if (rooms[i].state == EnumAdventureRoomState.pass)
                return rooms[i];
        return null;
    }

    public static AdventureRoomData? getAdventureRoomDataByID(int mode, int roomID) => mode switch
    {
        EnumBattleModeType.normal or EnumBattleModeType.guide => AdventureSystemUtilsNormalMode.getAdventureRoomDataByID(roomID),
        EnumBattleModeType.tower => AdventureSystemUtilsTowerMode.getAdventureRoomDataByID(roomID),
        _ => null,
    };

    public static bool isLastRoom(int mode, int roomID) => mode switch
    {
        EnumBattleModeType.normal or EnumBattleModeType.guide => AdventureSystemUtilsNormalMode.isLastRoomByRoomID(roomID),
        EnumBattleModeType.tower => AdventureSystemUtilsTowerMode.isLastRoomByRoomID(roomID),
        _ => false,
    };

    /// <summary>Sets up the tutorial's run, whose battles bring their own monsters.</summary>
    public static void buildGuideRoomData()
    {
        initAdventureBattleData();
        AreaBattleData run = save.curAreaBattleData;
        run.placeID = GConstant.guidePlaceId;
        AdventureSystemUtilsNormalMode.clearRun(run);
        for (int i = 0; i < GConstant.guideRoomNum; i++)
            run.adventureRoomList.add(new AdventureRoomData { ID = i + 1, type = GConstant.guideRoomTypeArr[i] });
        if (!run.adventureRoomList.isEmpty())
            run.adventureRoomList[0].state = EnumAdventureRoomState.notpass;
    }

    public static void initTowerModeData() => save.towerBattleData ??= new TowerModeData();
}
