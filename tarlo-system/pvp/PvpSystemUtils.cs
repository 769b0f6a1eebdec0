using Tarlo.Host;

namespace TarloSystem;

/// <summary>Rules of the duels, and who stands in the room.</summary>
public static partial class PvpSystemUtils
{
    /// <summary>Sprites that a team has.</summary>
    public const int TEAM_SIZE = 6;

    private static DYPvpData match => DYPvpData.shareData;

    private static PvpModeData team => GPlayer.data.pvp.pvpBattleData;

    /// <summary>Two games can meet when it is the same: both then compute the same battle.</summary>
    public static string getVersion() => MainC.mainLogin.getVersionName() + "-" + GameC.config.digest;

    // ---- the team ----

    /// <summary>Takes sprites that are gone out of the duelling team.</summary>
    public static void batchRemoveSpriteSerialId(SList<long> serialIds)
    {
        foreach (long id in serialIds)
        {
            team.adventureSpriteSerialIdList.removeObj(id);
            team.rowMap.remove(id);
        }
    }

    /// <summary>The team, without sprites that are gone.</summary>
    public static SList<long> getAdventureSpriteSerialIdList()
    {
        var ids = new SList<long>();
        foreach (long id in team.adventureSpriteSerialIdList)
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) != null)
                ids.add(id);
        return ids;
    }

    /// <summary>The row chosen for a sprite, 0 for none yet.</summary>
    public static int getSpriteRow(long spriteSerialId) => team.rowMap.get(spriteSerialId);

    // ---- the players ----

    public static PvpPlayerData? getPlayerData(string? playerId) => string.IsNullOrEmpty(playerId) ? null : match.playerDataMap.get(playerId);

    public static PvpPlayerData? getOwnPlayerData() => getPlayerData(match.ownPlayerId);

    public static PvpPlayerData? getEnemyPlayerData() => getPlayerData(match.enemyPlayerId);

    /// <summary>How far a player has come; 0 for nobody.</summary>
    public static int getPhase(PvpPlayerData? player) => player?.playerInfo?.profile?.phase ?? 0;

    /// <summary>Takes in somebody who is new in the room.</summary>
    public static void addPlayerData(DuelPlayerInfo player)
    {
        match.playerDataMap.put(player.id, new PvpPlayerData { playerInfo = new PvpPlayerInfo { id = player.id, profile = new PvpPlayerCustomProfile() } });
        updatePvpPlayerInfo(player);
    }

    public static void updatePvpPlayerInfo(DuelPlayerInfo player)
    {
        if (getPlayerData(player.id)?.playerInfo is not { } info)
            return;
        info.name = player.name;
        if (PvpCustomProfileHandler.read<PvpPlayerCustomProfile>(player.profile) is { phase: >= EnumPvpPlayerPhase.spriteSelect and <= EnumPvpPlayerPhase.game } profile)
            info.profile = profile.phase == EnumPvpPlayerPhase.game && !match.enemySpriteDataSuccess ? makeReturning() : profile;
        // Other addresses would name files of this machine.
        if (string.IsNullOrEmpty(info.avatar) && Transfer.isWebAddress(info.profile?.avatar, out _))
            info.avatar = info.profile!.avatar;
        info.customPlayerStatus = player.status;
        info.commonNetworkState = player.isOnline ? 1 : 0;
    }

    /// <summary>False while the service hears nothing of the other player.</summary>
    public static bool isEnemyOnline() => getEnemyPlayerData()?.playerInfo is not { commonNetworkState: 0 };

    private static NativeUser? account => GPlayer.data.syncData.nativeUser is { openID.Length: > 0 } user ? user : null;

    public static string getPlayerName() => account?.name is { Length: > 0 } name ? name : ConstantUtils.defaultName + UserSystemUtils.getShortUid();

    public static string getPlayerAvatar() => account?.avator ?? "";

    public static string getEnemyName() => getEnemyPlayerData()?.playerInfo?.name ?? "";

    public static string getEnemyAvatar() => getEnemyPlayerData()?.playerInfo?.avatar ?? "";

    // ---- the match ----

    /// <summary>For a new room.</summary>
    public static void initData() => match.onRecycle();

    /// <summary>The match can't go on: tells why, once.</summary>
    public static void breakOff(string reason)
    {
        if (match.breakReason != "")
            return;
        match.breakReason = reason;
        EventPvpPlayerExitBattleData.create().dispatch();
    }

    /// <summary>The duel is decided: it counts from now on, however the player leaves its result.</summary>
    public static void decide(bool isWon)
    {
        if (match.result >= 0)
            return;
        match.result = isWon ? 1 : 0;
        SDPvpData save = GPlayer.data.pvp;
        save.pvpNum++;
        save.totalPvpNum++;
        (int won, int lost) = isWon ? (1, 0) : (0, 1);
        save.victoryNum += won;
        save.failNum += lost;
        // A record that he has yet to tell will have this duel in it.
        if (match.enemyVictoryNum >= 0)
        {
            match.enemyVictoryNum += lost;
            match.enemyFailNum += won;
        }
        BIPvpInfoData.create("决胜岛战斗结束").sendAndDispose();
        GameC.offline.saveOnce();
    }

    /// <summary>For another duel in the same room.</summary>
    public static void initReGameData()
    {
        match.initReGameData();
        if (getEnemyPlayerData() is { } enemy && getPhase(enemy) > EnumPvpPlayerPhase.readyOver)
            enemy.playerInfo!.profile = makeReturning();
    }

    /// <summary>Who is still at the last duel has yet to choose for the next one; what he had told before holds until he comes back.</summary>
    private static PvpPlayerCustomProfile makeReturning() => new() { data = PvpDataUtils.encodeEnemySpriteCountInfo() };

    // ---- gifts ----

    public static long getPvpRewardEndTime() => GPlayer.data.pvp.startTime + GConstant.islandResetTime * TimeUtils.dayTime;

    public static int[] getGiftIds()
    {
        var ids = new List<int>();
        GIslandGiftConfig.getGDic().forEachValue(row => ids.Add(row.key));
        ids.Sort();
        return [.. ids];
    }

    public static bool isGiftTaken(int id) => (GPlayer.data.pvp.val & getVal(id)) != 0;

    /// <summary>The bit that remembers a gift.</summary>
    public static int getVal(int id) => 1 << (id - 1);

    public static bool isGiftReached(int id) => GIslandGiftConfig.getG(id) is { } row && row.count <= GPlayer.data.pvp.pvpNum;

    public static bool isGiftCanReceive() => Array.Exists(getGiftIds(), id => isGiftReached(id) && !isGiftTaken(id));

    public static SList<RewardData> getPvpRewardData(int[][] gifts)
    {
        var rewards = new SList<RewardData>();
        foreach (int[] gift in gifts)
            rewards.add(UserSystemUtils.createRes(gift[0], gift[1]));
        return rewards;
    }
}
