namespace TarloData;

/// <summary>The present duel room and its match. Units go by the serial id that both sides know.</summary>
[DynamicData(EnumDynamicType.pvp)]
public partial class DYPvpData
{
    [Kept] public string? ownPlayerId;
    [Kept] public string? enemyPlayerId;
    /// <summary>The code that players tell each other.</summary>
    [Kept] public string roomNo = "";
    /// <summary>Every draw of the match comes from it, in the same order on both sides.</summary>
    [Kept] public uint roomSeed;
    [Kept] public bool isRoomOwner;
    [Kept] public uint selfSeed;
    [Kept] public string roomOwner = "";
    /// <summary>Connected to the duel service.</summary>
    [Kept] public bool networkState = true;
    [Kept] public bool enemySpriteDataSuccess;
    [Kept] public SMap<string, PvpPlayerData> playerDataMap = new();
    [Kept] public SMap<long, SpriteData> playerSpriteDict = new();
    [Kept] public SMap<long, SpriteData> enemySpriteDict = new();
    [Kept] public SMap<long, SList<PvpStoneData>> stoneDataDict = new();
    [Kept] public SMap<long, SList<int>> stoneAbilityIdDict = new();
    [Kept] public SList<long> selfEnterBattleOrder = new();
    [Kept] public SList<long> enemyEnterBattleOrder = new();
    [Kept] public SMap<long, int> rowMap = new();
    [Kept] public SMap<long, AdventureSpriteData> enemyInBattleAdvSpriteDatas = new();
    [Kept] public SMap<long, AdventureSpriteData> playerInBattleAdvSpriteDatas = new();
    [Kept] public SList<PvpCmdData> cmdList = new();
    /// <summary>−1 while undecided, 1 won, 0 lost.</summary>
    [Kept] public int result = -1;
    [Kept] public bool gameing;
    /// <summary>Why the match can't go on, as the player reads it; empty while it can.</summary>
    [Kept] public string breakReason = "";
    /// <summary>−1 until the opponent's profile has told it.</summary>
    [Kept] public int enemyVictoryNum = -1;
    [Kept] public int enemyFailNum = -1;

    public override void onRecycle()
    {
        base.onRecycle();
        ownPlayerId = enemyPlayerId = roomOwner = "";
        networkState = true;
        playerDataMap.clear();
        enemyVictoryNum = enemyFailNum = -1;
        initReGameData();
    }

    /// <summary>Gets the same room ready for another match.</summary>
    public void initReGameData()
    {
        roomSeed = 0;
        enemySpriteDataSuccess = false;
        playerSpriteDict.clear();
        enemySpriteDict.clear();
        stoneDataDict.clear();
        stoneAbilityIdDict.clear();
        selfEnterBattleOrder.clear();
        enemyEnterBattleOrder.clear();
        rowMap.clear();
        enemyInBattleAdvSpriteDatas.clear();
        playerInBattleAdvSpriteDatas.clear();
        cmdList.clear();
        result = -1;
        gameing = false;
        breakReason = "";
    }
}
