namespace TarloSystem;

/// <summary>What differs between the modes in the data of the running battle.</summary>
public interface IBattleSystemDataHandle
{
    /// <summary>One of <see cref="EnumBattleModeType"/>.</summary>
    int mode { get; }

    SList<AdventureRoomData>? getAdventureRoomDatas();

    /// <summary>Finishes the room that a restart found, if its rewards may still be due.</summary>
    void sceneLogicReissueReward(AdventureRoomData roomData);

    /// <summary>Rolls the rewards of the room passed last.</summary>
    void rebuildRoomReward();
}
