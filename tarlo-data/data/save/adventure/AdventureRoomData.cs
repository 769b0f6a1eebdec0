namespace TarloData;

[JsonRecord]
public partial class AdventureRoomData : BaseSaveData
{
    public int ID;
    /// <summary>One of <see cref="EnumAdventureRoomState"/>.</summary>
    public int state;
    /// <summary>One of <see cref="EnumAdventureRoomType"/>.</summary>
    public int type;
    public bool isWin;
    /// <summary>The room's rewards lie in the run's bag.</summary>
    public bool isSendReward;
    public SList<RewardData>? rewardDataList;
    public SList<AdventureBlessingData>? blessingList;
    /// <summary>One of <see cref="EnumBattleType"/>.</summary>
    public int battleType;
    public NormalMonsterInfo? monsterInfo;
}
