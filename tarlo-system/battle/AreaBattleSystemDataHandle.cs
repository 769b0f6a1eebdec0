namespace TarloSystem;

/// <summary>What adventures and the tutorial's run share.</summary>
public abstract class AreaBattleSystemDataHandle : IBattleSystemDataHandle
{
    public abstract int mode { get; }
    protected abstract string noDataText { get; }

    public SList<AdventureRoomData>? getAdventureRoomDatas()
    {
        if (GPlayer.data.adventure.curAreaBattleData is { } run)
            return run.adventureRoomList;
        Ctrl.errorLog(noDataText);
        return null;
    }

    public void sceneLogicReissueReward(AdventureRoomData roomData)
    {
        if (!AdventureSystemUtils.isLastRoom(mode, roomData.ID))
            return;
        if (!roomData.isSendReward)
        {
            if (roomData.rewardDataList == null || roomData.rewardDataList.isEmpty())
                rebuildRoomReward();
            EventAdventureRoomRewardData.create(roomData.rewardDataList).dispatch();
        }
        if (GPlayer.data.adventure.curAreaBattleData.isSendReward)
            return;
        onRunWon();
        EventExitAdventureData.create(true).dispatch();
    }

    protected virtual void onRunWon() { }

    public abstract void rebuildRoomReward();
}
