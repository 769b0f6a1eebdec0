/*
 * Runs attempts at the floor numbered save.towerLayer. initData replaces the attempt's data and
 * lays out the rooms; the player fills a team in the first room of a pair, and the second room
 * uses the same list. updateAdventureRoomState opens room after room, until a state other than
 * pass marks the attempt failed or the last pass pays the floor's reward and raises towerLayer.
 * Room IDs count from 1 without gaps, and the lookups by room ID rest on that.
 */
namespace TarloSystem;

/// <summary>Rules of the tower: a floor is a line of room pairs, one to place a team, one to fight.</summary>
public static class AdventureSystemUtilsTowerMode
{
    /// <summary>The sprites that fight a battle.</summary>
    public const int TEAM_SIZE = 3;

    /// <summary>How many species a floor asks for: none fights twice there.</summary>
    public static int getKinds(GTowerConfig floor) => floor.roomNum * TEAM_SIZE;

    private static SDAdventureData save => GPlayer.data.adventure;
    private static TowerModeData? tower => save.towerBattleData;

    /// <summary>Starts an attempt at the next floor.</summary>
    public static void initData()
    {
        if (GTowerConfig.getG(save.towerLayer) == null)
        {
            Ctrl.log("[AdventureSystemUtils_TowerMode.initData] 没有可挑战的楼层：" + save.towerLayer);
            return;
        }
        // The new object drops old rooms, teams and flags; it has to be in place before
        // initRoomList, which appends to whatever `tower` holds.
        save.towerBattleData = new TowerModeData();
        initRoomList();
    }

    /// <summary>
    /// Needs a config row for the floor, at least one pair and an empty attempt. With roomNum 2 it
    /// adds rooms 1 and 3 for placing, 2 and 4 for fighting, and teams 1 and 2.
    /// </summary>
    public static void initRoomList()
    {
        int pairs = GTowerConfig.getG(save.towerLayer)!.roomNum;
        for (int pair = 1; pair <= pairs; pair++)
        {
            tower!.adventureRoomList.add(new AdventureRoomData { ID = pair * 2 - 1, type = EnumAdventureRoomType.init });
            tower.adventureRoomList.add(new AdventureRoomData { ID = pair * 2, type = EnumAdventureRoomType.battle });
            tower.adventureSpriteDict.put(pair, new SList<AdventureSpriteData>());
        }
        tower!.adventureRoomList[0].state = EnumAdventureRoomState.notpass;
    }

    /// <summary>
    /// Integer division joins an odd ID with the even one after it: 3 gives 4 / 2 = 2, and 4 gives
    /// 5 / 2 = 2.
    /// </summary>
    private static int pairOf(int roomID) => (roomID + 1) / 2;

    // ---- teams ----

    public static void addAdventureSprite(long spriteSerialID, (int x, int y) towerCardCoor)
    {
        // x becomes the row and y the column. Without a present room, or a sprite for the serial
        // ID, the team stays as it is.
        if (getCurRoomSpriteList() is not { } team || createRecord(spriteSerialID, towerCardCoor.x, towerCardCoor.y) is not { } record)
            return;
        team.add(record);
        sort(team);
    }

    public static void removeAdventureSprite(long spriteSerialID)
    {
        if (getCurRoomSpriteList() is not { } team)
            return;
        int position = find(team, spriteSerialID);
        if (position != -1)
            team.remove(position);
        sort(team);
    }

    public static void replaceAdventureSprite(long oldSpriteSerialID, long spriteSerialID)
    {
        // The order counts: the position must be known to be valid before team[position] is read
        // for the newcomer's row and column. The old record stays if any step fails.
        if (getCurRoomSpriteList() is not { } team || find(team, oldSpriteSerialID) is var position && position == -1
            || createRecord(spriteSerialID, team[position].row, team[position].col) is not { } record)
        {
            Ctrl.errorLog("[AdventureSystemUtils_TowerMode.replaceAdventureSprite] 替换精灵失败！");
            return;
        }
        team[position] = record;
        sort(team);
    }

    private static AdventureSpriteData? createRecord(long spriteSerialID, int row, int col)
    {
        if (SpriteSystemUtils.getSpriteDataBySerialId(spriteSerialID) is not { } sprite)
            return null;
        AdventureSpriteData record = AdventureSpriteDataUtils.createAdventureSpriteDataBySpriteData(sprite, null);
        (record.row, record.col) = (row, col);
        return record;
    }

    private static int find(SList<AdventureSpriteData> team, long spriteSerialID)
    {
        int position = team.size() - 1;
        while (position >= 0 && team[position].spriteSerialID != spriteSerialID)
            position--;
        return position;
    }

    /// <summary>
    /// By row, then by column, as long as columns differ by less than 10: (1, 2) against (2, 0)
    /// gives −10 + 2 = −8, so row 1 comes first.
    /// </summary>
    private static void sort(SList<AdventureSpriteData> team) => team.sort((a, b) => (a.row - b.row) * 10 + a.col - b.col);

    public static SList<AdventureSpriteData>? getCurRoomSpriteList() =>
        AdventureSystemUtils.getCurRoomData() is { } room ? getRoomSpriteListByRoomID(room.ID) : null;

    /// <summary>Only a whole team sets out.</summary>
    public static bool isTeamComplete() => getCurRoomSpriteList()?.size() >= TEAM_SIZE;

    /// <summary>
    /// Both rooms of a pair give the same list, not a copy: a change made while placing is what the
    /// fight sees.
    /// </summary>
    public static SList<AdventureSpriteData>? getRoomSpriteListByRoomID(int roomID)
    {
        if (tower?.adventureSpriteDict.get(pairOf(roomID)) is { } team)
            return team;
        Ctrl.errorLog("[AdventureSystemUtils_TowerMode.getRoomSpriteListByRoomID]获取当前房间冒险精灵失败！");
        return null;
    }

    /// <summary>The sprites of every pair up to the present one.</summary>
    public static SList<AdventureSpriteData> getAllSelectedSpriteList()
    {
        var sprites = new SList<AdventureSpriteData>();
        if (AdventureSystemUtils.getCurRoomData() is { } room)
            for (int pair = 1; pair <= pairOf(room.ID); pair++)
                sprites.addAll(tower?.adventureSpriteDict.get(pair) ?? []);
        return sprites;
    }

    public static SList<int> getFrontRoomSpriteCfgID(int curRoomID)
    {
        var ids = new SList<int>();
        // Reads what is saved by room, not the attempt's teams, and leaves out curRoomID itself. A
        // species met in several rooms appears several times.
        save.towerRoomSpriteInfoSMap.forEach((roomID, sprites) =>
        {
            if (roomID < curRoomID)
                foreach (TowerSpriteRoomInfo sprite in sprites)
                    ids.add(sprite.spriteCfgID);
        });
        return ids;
    }

    // ---- rooms ----

    public static AdventureRoomData? getAdventureRoomDataByID(int roomID) =>
        tower?.adventureRoomList is { } rooms && roomID >= 1 && roomID <= rooms.size() ? rooms[roomID - 1] : null;

    public static bool isLastRoomByRoomID(int roomID) => tower?.adventureRoomList.size() == roomID;

    public static AdventureRoomData? getNextRoomData()
    {
        if (tower?.adventureRoomList is not { } rooms || rooms.isEmpty())
        {
            Ctrl.errorLog("[AreaBattleUtils.getNextNoPassRoomID]获取未通过房间失败！冒险房间数据未初始化");
            return null;
        }
        foreach (AdventureRoomData room in rooms)
            if (room.state == EnumAdventureRoomState.none)
                return room;
        return null;
    }

    /// <summary>Changes the state of the room that the player is in. The last pass clears the floor; any loss ends the attempt.</summary>
    public static void updateAdventureRoomState(int state)
    {
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
        {
            Ctrl.errorLog("[AreaBattleUtils.updateAdventureRoomState] 修改冒险房间状态失败！没有找到冒险房间");
            return;
        }
        room.state = state;
        // Each state but pass counts as a loss, so no intermediate state may be sent through here.
        if (state != EnumAdventureRoomState.pass)
        {
            BICurTowerData.create("失败").sendAndDispose();
            tower!.isFail = true;
            return;
        }
        if (room.type >= EnumAdventureRoomType.battle)
            room.isWin = true;
        if (isLastRoomByRoomID(room.ID))
        {
            BICurTowerData.create("胜利").sendAndDispose();
            // Comes before updateTowerData: getTowerReward reads towerLayer, and after the
            // increase it would give the next floor's reward.
            sendTowerReward();
            updateTowerData();
        }
        else if (getNextRoomData() is { } next)
            next.state = EnumAdventureRoomState.notpass;
        else
            Ctrl.log("没有房间可进入");
    }

    // ---- floors ----

    public static SList<RewardData> getTowerReward()
    {
        var rewards = new SList<RewardData>();
        // A row is [reward type, resource ID, count]; a floor without a config row gives an empty
        // list.
        foreach (int[] row in GTowerConfig.getG(save.towerLayer)?.rewardArr ?? [])
            rewards.add(UserSystemUtils.createReward(row[0], row[1], row[2]));
        return rewards;
    }

    public static void sendTowerReward() => UserSystemUtils.sendReward(getTowerReward(), EnumSendRewardType.tower);

    public static void updateTowerData()
    {
        // From here towerLayer means the next floor to try, and the achievement receives this
        // raised number.
        save.towerLayer++;
        tower!.isPass = true;
        AchievementSystemUtils.updateAchievement(GAchievementType.SkyTower, [save.towerLayer]);
    }

    public static int getMaxTowerLayer() => GConstant.maxTowerFloor;

    /// <summary>The next floor that lets the areas grow further; −1 when none is left.</summary>
    public static int getNextTowerLayer()
    {
        if (save.towerLayer >= getMaxTowerLayer())
            return -1;
        // Starts at the floor not yet cleared and stops at the first gap in the table. At layer 4,
        // with maxAreaLevel 0 on 4 and 5 and above 0 on 6, the answer is 6.
        for (int floor = save.towerLayer; GTowerConfig.getG(floor) is { } row; floor++)
            if (row.maxAreaLevel > 0)
                return floor;
        return -1;
    }

    /// <summary>How far areas may grow after the floors cleared so far.</summary>
    public static int getMaxAreaLevelByTowerLayer() =>
        GTowerConfigEx.towerAreaLevelDict.get(Math.Clamp(save.towerLayer - 1, 1, getMaxTowerLayer()));
}
