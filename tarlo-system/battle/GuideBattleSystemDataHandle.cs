namespace TarloSystem;

/// <summary>The tutorial's run, whose rewards are fixed.</summary>
public sealed class GuideBattleSystemDataHandle : AreaBattleSystemDataHandle
{
    public override int mode => EnumBattleModeType.guide;
    protected override string noDataText => "引导模式获取房间失败！找不到当前区域战斗数据";

    public override void rebuildRoomReward()
    {
        if (AdventureSystemUtils.getLastPassRoomData() is not { } room)
            return;
        var rewards = new SList<RewardData>();
        foreach (int[] row in room.ID < GConstantEx.guideRoomDropList.size() ? GConstantEx.guideRoomDropList[room.ID] : [])
            rewards.add(UserSystemUtils.createRes(row[0], row[1]));
        room.rewardDataList = rewards;
    }
}
