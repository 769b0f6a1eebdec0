namespace TarloData;

/// <summary>The running adventure. Collections that a run fills are missing until the first one begins.</summary>
[JsonRecord]
public partial class AreaBattleData : BaseSaveData
{
    /// <summary>0 while no run is on.</summary>
    public int placeID;
    /// <summary>The team's fighting copies, by sprite serial id.</summary>
    public SMap<long, AdventureSpriteData> adventureSpriteDict = null!;
    /// <summary>The monsters of the tutorial's present room.</summary>
    public SList<int> monsterCfgIDs = null!;
    /// <summary>Kinds of stones that this run has dropped.</summary>
    public SList<int> stoneCfgIds = null!;
    /// <summary>The team in the order chosen; stays for the next run.</summary>
    public SList<long> adventureSpriteSerialIdList = null!;
    /// <summary>The starting row chosen for each sprite.</summary>
    public SMap<long, int> rowMap = new();
    public SList<AdventureRoomData> adventureRoomList = null!;
    public SList<AdventureBlessingData> adventureBlessingList = null!;
    /// <summary>What the run has gathered, granted at its end.</summary>
    public SMap<long, RewardData> adventureBagDict = null!;
    public bool isSendReward;

    /// <summary>Clears the run and keeps the team.</summary>
    public void resetRunTimeDataByNormalMode()
    {
        placeID = 0;
        monsterCfgIDs?.clear();
        stoneCfgIds?.clear();
        adventureRoomList?.clear();
        adventureBlessingList?.clear();
        adventureSpriteDict?.clear();
        adventureBagDict?.clear();
        isSendReward = false;
    }

    /// <summary>Clears the run and the team, which the tutorial had lent.</summary>
    public void resetRunTimeDataByGuideMode()
    {
        resetRunTimeDataByNormalMode();
        adventureSpriteSerialIdList?.clear();
    }
}
