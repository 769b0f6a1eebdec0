namespace TarloSystem;

/// <summary>An adventure, and the rewards that its rooms roll.</summary>
public sealed partial class NormalBattleSystemDataHandle : AreaBattleSystemDataHandle
{
    public override int mode => EnumBattleModeType.normal;
    protected override string noDataText => "普通模式或引导模式获取房间失败！找不到当前区域战斗数据";

    protected override void onRunWon() => AdventureSystemUtils.sendAdventureBIData("胜利");

    public override void rebuildRoomReward()
    {
        if (AdventureSystemUtils.getLastPassRoomData() is { } room)
            initAdventureRoomReward(GPlayer.data.adventure.curAreaBattleData.placeID, room, true);
    }
}
