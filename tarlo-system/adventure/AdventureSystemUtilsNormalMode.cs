/*
 * Keeps the progress of the current run, which `run` reads from the player's data on each access.
 * Rooms go from none to notpass to pass: updateAdventureRoomState writes the present room's state
 * and, on a pass, opens the first room still at none. Sprite records are found by serial ID and
 * changed in place. A passed room's rewards go into the bag once, stones and sprites singly, the
 * rest added up by kind.
 */
namespace TarloSystem;

/// <summary>Rules of an adventure's run: its rooms and its team.</summary>
public static partial class AdventureSystemUtilsNormalMode
{
    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    /// <summary>
    /// Null stands for a missing list and an empty one alike, with the caller's complaint logged.
    /// Callers turn it into an empty loop or a comparison that comes out false.
    /// </summary>
    private static SList<AdventureRoomData>? getRooms(string complaint)
    {
        if (run?.adventureRoomList is { } rooms && !rooms.isEmpty())
            return rooms;
        Ctrl.errorLog(complaint);
        return null;
    }

    public static AdventureRoomData? getNextRoomData()
    {
        foreach (AdventureRoomData room in getRooms("[AreaBattleUtils.getNextNoPassRoomID]获取未通过房间失败！冒险房间数据未初始化") ?? [])
            if (room.state == EnumAdventureRoomState.none)
                return room;
        return null;
    }

    /// <summary>
    /// Counts a room that is open but unfinished, which getNextRoomData passes over: with states
    /// pass, notpass, none this gives the second room's ID and getNextRoomData the third room. −1
    /// means that all are passed or that there are none.
    /// </summary>
    public static int getNextNoPassRoomID()
    {
        foreach (AdventureRoomData room in getRooms("[AreaBattleUtils.getNextNoPassRoomID]获取未通过房间失败！冒险房间数据未初始化") ?? [])
            if (room.state != EnumAdventureRoomState.pass)
                return room.ID;
        return -1;
    }

    public static AdventureRoomData? getAdventureRoomDataByID(int roomID)
    {
        if (findRoom(roomID) is { } room)
            return room;
        Ctrl.errorLog("[AreaBattleUtils.getAdventureRoomDataByID] 没有找到冒险房间：" + roomID);
        return null;
    }

    private static AdventureRoomData? findRoom(int roomID)
    {
        foreach (AdventureRoomData room in run.adventureRoomList ?? [])
            if (room.ID == roomID)
                return room;
        return null;
    }

    public static bool isLastRoomByRoomID(int roomID) =>
        getRooms("[AreaBattleUtils.isLastRoom]无法判断是否是最后一个房间！冒险房间数据未初始化")?.getLast().ID == roomID;

    public static SList<RewardData> getRoomRewardsByID(int roomID)
    {
        // A new list, so sorting or extending the result leaves the room's own list as it was.
        var rewards = new SList<RewardData>();
        rewards.addAll(findRoom(roomID)?.rewardDataList ?? []);
        return rewards;
    }

    /// <summary>Changes the state of the room that the player is in; a pass opens the next.</summary>
    public static void updateAdventureRoomState(int mode, int state)
    {
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            Ctrl.errorLog("[AreaBattleUtils.updateAdventureRoomState] 修改冒险房间状态失败！没有找到冒险房间");
            return;
        }
        room.state = state;
        if (state != EnumAdventureRoomState.pass)
            return;
        if (room.type >= EnumAdventureRoomType.battle)
            room.isWin = true;
        // The present room already has its new state here, so the search for none can't return it.
        if (getNextRoomData() is { } next)
            next.state = EnumAdventureRoomState.notpass;
        else
            Ctrl.log("没有房间可进入");
    }

    // ---- the team ----

    public static AdventureSpriteData? getAdventureSpriteByID(long spriteSerialID)
    {
        if (run.adventureSpriteDict.get(spriteSerialID) is { } sprite)
            return sprite;
        Ctrl.errorLog("[AreaBattleUtils.getAdventureSpriteByID] 获取冒险精灵失败！不存在该精灵：" + spriteSerialID);
        return null;
    }

    /// <summary>−1 leaves a value as it is.</summary>
    public static void updateAdventureSprite(long serialID, int row, int col, float hp, float battleMaxHp)
    {
        if (getAdventureSpriteByID(serialID) is not { } sprite)
            return;
        if (row != -1)
            sprite.row = row;
        if (col != -1)
            sprite.col = col;
        // 0 is stored like any other value and means that the sprite no longer stands; only −1 is
        // skipped.
        if (hp != -1)
            sprite.hp = hp;
        if (battleMaxHp != -1)
            sprite.maxHp = battleMaxHp;
    }

    public static void onAdventureSpriteRow(long spriteSerialId, int row)
    {
        if (run.adventureSpriteDict.get(spriteSerialId) is { } sprite)
            sprite.initRow = row;
    }

    /// <summary>The first of a record's abilities that comes from this talent.</summary>
    public static TalentInfoData? getTalentInfoDataByTalentId(int talentId, AdventureSpriteData spriteData)
    {
        foreach (TalentInfoData talent in spriteData.specialTalentDict)
            if (talent.cfgId == talentId)
                return talent;
        return null;
    }

    // ---- the bag ----

    /// <summary>Puts a room's rewards into the run's bag, once for each room.</summary>
    public static void onAdventureRoomReward(SList<RewardData> rewardList)
    {
        // Stops both when no passed room is found and when that room has already paid out.
        if (AdventureSystemUtils.getLastPassRoomData() is not { isSendReward: false } room)
            return;
        room.isSendReward = true;
        SMap<long, RewardData> bag = run.adventureBagDict;
        // Stones and sprites get an entry each under their own serial ID; one without its data
        // falls through to the counted kinds. Those share an entry per resID and type: 5 held and
        // 3 more make 8, and only the first of a kind gets a new serial ID.
        foreach (RewardData reward in rewardList)
            if (reward is { rewardType: EnumRewardType.stone, stoneData: { } stone })
                bag.put(stone.serialID, reward);
            else if (reward is { rewardType: EnumRewardType.sprite, spriteData: { } sprite })
                bag.put(sprite.serialID, reward);
            else if (AdventureSystemUtils.getAdventureBagDataByRewardId(reward.resID, reward.rewardType) is { } held)
                held.count.grow(reward.count);
            else
                bag.put(BaseSerialData.newSerialID(), UserSystemUtils.createReward(reward.rewardType, reward.resID, reward.count));
    }

    /// <summary>The order in which rewards are shown: by kind, then the best first.</summary>
    public static void sortAdventureRoomReward(SList<RewardData> rewardList) => rewardList.sort((a, b) =>
    {
        if (a.rewardType != b.rewardType)
            return a.rewardType - b.rewardType;
        if (a.rewardType == EnumRewardType.res)
            return a.resID - b.resID;
        // Quality is swapped between the two sides and the rest is not, so quality falls while
        // stoneCfgId and shape rise: 5 against 3 compares 3 with 5, which is negative and puts the
        // 5 first.
        if (a.stoneData is { } stone && b.stoneData is { } otherStone)
            return (otherStone.quality, stone.stoneCfgId, stone.shape).CompareTo((stone.quality, otherStone.stoneCfgId, otherStone.shape));
        if (a.spriteData is { } sprite && b.spriteData is { } otherSprite)
            return (otherSprite.rare, sprite.spriteCfgId).CompareTo((sprite.rare, otherSprite.spriteCfgId));
        return 0;
    });

    public static void sortAdventureRoomReward(AdventureRoomData? roomData)
    {
        if (roomData?.rewardDataList is { } rewards)
            sortAdventureRoomReward(rewards);
    }
}
