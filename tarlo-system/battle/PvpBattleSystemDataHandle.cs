namespace TarloSystem;

/// <summary>Duels have neither rooms nor room rewards.</summary>
public sealed class PvpBattleSystemDataHandle : IBattleSystemDataHandle
{
    public int mode => EnumBattleModeType.pvp;

    public SList<AdventureRoomData>? getAdventureRoomDatas()
    {
        Ctrl.errorLog("PVP模式的数据还未创建");
        return null;
    }

    public void sceneLogicReissueReward(AdventureRoomData roomData) { }

    public void rebuildRoomReward() { }
}
