namespace TarloSystem;

// The rewards of a won battle room.
public sealed partial class NormalBattleSystemDataHandle
{
    /// <summary>Rolls a room's rewards anew.</summary>
    /// <param name="isNormalAdventure">False for the auto-run, where neither difficulty nor a video adds anything.</param>
    public static void initAdventureRoomReward(int placeID, AdventureRoomData roomData, bool isNormalAdventure)
    {
        if (GAdventurePlaceConfig.getG(placeID) is not { } placeRow || GAdventureAreaConfig.getG(placeRow.area) is not { } area
            || AdventureSystemUtils.getAdventureAreaData(area.key) is not { } areaData || GAdventureAreaLevelConfig.atLevel(areaData.level) is not { } level
            || GAdventureRoomConfig.getG(roomData.ID) is not { } room)
            return;
        AdventurePlaceData? place = isNormalAdventure ? AdventureSystemUtils.getAdventurePlaceDataByID(placeID) : null;
        float factor = room.rewardAdd == 0 ? 1 : room.rewardAdd;
        int doubling = place?.isSuperAdventure == true ? 2 : 1;
        var rewards = new SList<RewardData>();

        float gold = randomInRange(choose(roomData, level.normalGold, level.eliteGold, level.bossGold)) * factor;
        if (roomData.type != EnumAdventureRoomType.leader && roomData.monsterInfo?.isBox == true)
            gold *= GConstant.chestMonsterGoldRate;
        rewards.add(UserSystemUtils.createRes(EnumResId.gold, (int)MathF.Floor(gold * doubling)));

        float essence = randomInRange(choose(roomData, level.normalEssence, level.eliteEssence, level.bossEssence)) * factor * doubling;
        if (place?.hard > 0)
            essence *= 1 + GConstant.challengeEssenceRateArr[place.hard - 1];
        addEssences(rewards, area, (int)MathF.Floor(essence));

        float pieces = randomInRange(choose(roomData, level.normalStoneNormalPiece, level.eliteStoneNormalPiece, level.bossStoneNormalPiece)) * factor;
        rewards.add(UserSystemUtils.createRes(EnumResId.normalStonePiece, (int)MathF.Floor(pieces * doubling)));

        int rarePieces = getStoneRarePiece(level, roomData);
        if (rarePieces > 0)
            rewards.add(UserSystemUtils.createRes(EnumResId.rareStonePiece, (int)MathF.Floor(factor * rarePieces) * doubling));

        addStones(rewards, area, areaData, getRewardStoneNum(level, roomData) * doubling);

        int eggs = getRewardSpriteNum(level, roomData);
        if (eggs > 0)
            rewards.add(UserSystemUtils.createRes(area.SpriteEggResId, eggs * doubling));
        roomData.rewardDataList = rewards;
    }

    private static void addEssences(SList<RewardData> rewards, GAdventureAreaConfig area, int count)
    {
        var counts = new IntIntMap();
        for (; count > 0; count--)
            counts.addValue(getRewardNum(area.essenceWeight), 1);
        counts.forEach((id, number) => rewards.add(UserSystemUtils.createRes(id, number)));
    }

    private static void addStones(SList<RewardData> rewards, GAdventureAreaConfig area, AdventureAreaData areaData, int count)
    {
        var draw = new RandomWeightTool(CommonUtils.getElementWeight(area.stoneArr, areaData.hopeStoneId, CommonUtils.toHundredths(GConstant.stoneWishRate)).toArray());
        SList<int>? dropped = GPlayer.data.adventure.curAreaBattleData?.stoneCfgIds;
        for (; count > 0; count--)
        {
            int id = draw.random();
            rewards.add(BagSystemUtils.createStoneReward(id));
            if (dropped?.contains(id) == false)
                dropped.add(id);
        }
    }

    /// <summary>Each table has a column for common rooms, one for rooms with an elite, and one for the boss.</summary>
    private static T choose<T>(AdventureRoomData room, T normal, T elite, T boss) =>
        room.type == EnumAdventureRoomType.leader ? boss : room.monsterInfo?.isElite == true ? elite : normal;

    private static int randomInRange(int[] range) => MathUtils.randomRange2(range[0], range[1]);

    /// <summary>Draws from rows [value, weight]; the first value if all weights are 0.</summary>
    public static int getRewardNum(int[][] intArr) => intArr.All(row => row[1] == 0) ? intArr[0][0] : CommonUtils.randomWeight(intArr);

    public static int getStoneRarePiece(GAdventureAreaLevelConfig level, AdventureRoomData room) =>
        getRewardNum(choose(room, level.normalStoneRarePiece, level.eliteStoneRarePiece, level.bossStoneRarePiece));

    public static int getRewardStoneNum(GAdventureAreaLevelConfig level, AdventureRoomData room) =>
        getRewardNum(choose(room, level.normalStone, level.eliteStone, level.bossStone));

    public static int getRewardSpriteNum(GAdventureAreaLevelConfig level, AdventureRoomData room) =>
        getRewardNum(choose(room, level.normalSprite, level.eliteSprite, level.bossSprite));

    /// <summary>Logs the gold that the present run's rooms could give; for whoever balances the tables.</summary>
    public static IntIntMap getAdventureRewardForTest(int placeId)
    {
        var sum = new IntIntMap();
        foreach (AdventureRoomData room in GPlayer.data.adventure.curAreaBattleData?.adventureRoomList ?? [])
        {
            if (room.type < EnumAdventureRoomType.battle || GAdventurePlaceConfig.getG(placeId) is not { } place || GAdventureRoomConfig.getG(room.ID) == null
                || AdventureSystemUtils.getAdventureAreaData(place.area) is not { } area || GAdventureAreaLevelConfig.atLevel(area.level) is not { } level)
                continue;
            int gold = randomInRange(choose(room, level.normalGold, level.eliteGold, level.bossGold));
            Ctrl.print("房间Id: " + room.ID + ", 金币: " + gold);
            sum.addValue(EnumResId.gold, gold);
        }
        Ctrl.print("共奖励金币: " + sum.get(EnumResId.gold));
        return sum;
    }
}
