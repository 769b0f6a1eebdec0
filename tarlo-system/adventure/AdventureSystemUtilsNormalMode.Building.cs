namespace TarloSystem;

// Building a run: rooms, monsters and blessings.
public static partial class AdventureSystemUtilsNormalMode
{
    private const int _monsters = 3, _blessingWeight = 10;

    private static readonly int[] _blessingKinds = GAttributeConfigEx.secondAttributeArr;

    /// <summary>Gives a run empty lists and an empty bag.</summary>
    internal static void clearRun(AreaBattleData run)
    {
        run.adventureRoomList = new SList<AdventureRoomData>();
        run.monsterCfgIDs = new SList<int>();
        run.stoneCfgIds = new SList<int>();
        run.adventureBlessingList = new SList<AdventureBlessingData>();
        run.adventureBagDict = new SMap<long, RewardData>();
        run.isSendReward = false;
    }

    /// <summary>Sets up a run at a place. Sprites of the place's elements in the team draw out chest monsters.</summary>
    public static void initAreaBattle(int placeID)
    {
        AdventureSystemUtils.initAdventureBattleData();
        run.placeID = placeID;
        clearRun(run);
        SList<int>? elements = GAdventurePlaceConfigEx.placeBlessSMap.get(placeID);
        int liked = 0;
        foreach (AdventureSpriteData sprite in run.adventureSpriteDict)
            if (elements?.contains(GSpriteInfoConfig.getG(sprite.spriteCfgId)?.likeElement ?? 0) == true)
                liked++;
        if (AdventureSystemUtils.getAdventurePlaceDataByID(placeID) is not { } place || GAdventurePlaceSizeConfig.getG(place.placeSize) is not { } size)
            return;
        initAdventureRoom(placeID, size.roomNum, GConstant.chestMonsterAppearRate[Math.Min(liked, GConstant.chestMonsterAppearRate.Length - 1)], run.adventureRoomList);
        if (!run.adventureRoomList.isEmpty())
            run.adventureRoomList[0].state = EnumAdventureRoomState.notpass;
    }

    /// <summary>Appends the rooms of a run. The boss's room draws for special monsters too, although it has none.</summary>
    public static void initAdventureRoom(int placeID, int roomNum, int blessingRate, SList<AdventureRoomData> roomList)
    {
        var elite = new RisingChance(GEnemyTypeConfig.getG(GEnemyType.Elite)!.param, 1);
        var box = new RisingChance(GEnemyTypeConfig.getG(GEnemyType.Box)!.param, blessingRate);
        for (int i = 1; i <= roomNum; i++)
        {
            if (GAdventureRoomConfig.getG(i) is not { } row)
                break;
            var room = new AdventureRoomData { ID = row.id, type = row.type };
            if (room.type >= EnumAdventureRoomType.battle)
            {
                bool isElite = elite.draw(), isBox = box.draw();
                room.battleType = GPlayer.data.adventure.firstWin ? CommonUtils.randomWeight(GConstant.battleBeginTypeWeightArr) : EnumBattleType.contactBattle;
                generateMonsterAdventureSpriteData(room, isElite, isBox, placeID);
            }
            roomList.add(room);
        }
    }

    /// <summary>A chance that grows faster with every miss, up to a cap, and starts anew after a hit.</summary>
    /// <param name="param">[start, step, cap].</param>
    private sealed class RisingChance(float[] param, int rate)
    {
        private float _chance = param[0] * rate;
        private int _misses;

        public bool draw()
        {
            if (MathUtils.randomFloat() < _chance)
            {
                _chance = param[0] * rate;
                _misses = 0;
                return true;
            }
            _misses++;
            _chance = Math.Min(_chance + param[1] * _misses * rate, param[2] * rate);
            return false;
        }
    }

    /// <summary>Chooses a room's three monsters: at most one elite and one chest monster, or three leaders.</summary>
    public static void generateMonsterAdventureSpriteData(AdventureRoomData roomData, bool isElite, bool isBox, int placeID)
    {
        bool isLeader = roomData.type == EnumAdventureRoomType.leader;
        GAdventurePlaceConfig place = GAdventurePlaceConfig.getG(placeID)!;
        var info = new NormalMonsterInfo { monsterIDs = new SList<int>(), enemyTypes = new SList<int>() };
        var free = new SList<int>();
        for (int i = 0; i < _monsters; i++)
        {
            info.enemyTypes.add(isLeader ? GEnemyType.Leader : GEnemyType.Normal);
            free.add(i);
        }
        if (isElite && !isLeader)
            takePosition(GEnemyType.Elite);
        if (isBox && !isLeader)
            takePosition(GEnemyType.Box);
        for (int i = 0; i < _monsters; i++)
            info.monsterIDs.add(info.enemyTypes[i] == GEnemyType.Box
                ? GAdventureAreaConfig.getG(place.area)!.chestMonsterId
                : place.spriteId[MathUtils.randomInt(place.spriteId.Length)]);
        roomData.monsterInfo = info;

        void takePosition(int enemyType)
        {
            int position = BattleSystemUtils.getRandomInList(free);
            free.removeObj(position);
            info.enemyTypes[position] = enemyType;
        }
    }

    /// <summary>Offers blessings of different kinds in the present room.</summary>
    /// <param name="num">At most 6.</param>
    /// <param name="isAdRefresh">A video gives better weights, and one blessing of a team sprite's element.</param>
    public static SList<AdventureBlessingData> randomAdventureBlessing(int num, bool isAdRefresh)
    {
        int[][] elements = GAdventurePlaceConfig.getG(run.placeID)?.blessingWeight ?? [];
        var blessings = new SList<AdventureBlessingData>();
        for (int i = 0; i < num; i++)
            blessings.add(new AdventureBlessingData { elementType = CommonUtils.randomWeight(elements) });
        if (isAdRefresh && !blessings.isEmpty() && !run.adventureSpriteDict.isEmpty())
            blessings[MathUtils.randomInt(num)].elementType = run.adventureSpriteDict.getValueList()[0].element;
        var kinds = new IntList();
        new RandomWeightTool(Array.ConvertAll(_blessingKinds, kind => DIntData.create(_blessingWeight, kind))).randomListNotRepeat(kinds, num);
        for (int i = 0; i < kinds.size(); i++)
        {
            blessings[i].blessingID = getBlessingIDByType(kinds[i], isAdRefresh);
            if (blessings[i].blessingID == 0)
                Ctrl.errorLog("[AdventureSystemUtils_NormalMode.randomAdventureBlessing] 随机冒险祝福失败！");
        }
        if (AdventureSystemUtils.getCurRoomData() is { } room)
            room.blessingList = blessings;
        return blessings;
    }

    /// <summary>A blessing for one attribute; 0 when there is none.</summary>
    public static int getBlessingIDByType(int blessingType, bool isAdRefresh)
    {
        var weights = new SList<DIntData>();
        GAdventureBlessingConfig.getGDic().forEachValue(row =>
        {
            if (row.attributeId == blessingType)
                weights.add(DIntData.create(isAdRefresh ? row.refreshWeight : row.weight, row.key));
        });
        return CommonUtils.randomWeight(weights);
    }
}
