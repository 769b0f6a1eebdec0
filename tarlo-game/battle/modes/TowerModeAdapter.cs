namespace Battle;

/// <summary>A floor of the tower. Its monsters stand already when the team is placed.</summary>
public sealed class TowerModeAdapter : BaseModelAdapter
{
    private const int _monsters = 3;

    private static SDAdventureData save => GPlayer.data.adventure;

    public override bool checkData()
    {
        if (save.towerBattleData?.curRoomMonsterSpriteDatas.isEmpty() == false && !getSpriteDatas().isEmpty())
            return true;
        Ctrl.errorLog("[TowerModeAdapter] 缺少爬塔房间或队伍");
        return false;
    }

    public override SList<AdventureSpriteData> getSpriteDatas() => AdventureSystemUtilsTowerMode.getCurRoomSpriteList() ?? new SList<AdventureSpriteData>();

    public override SList<AdventureSpriteData> generatePlayerAdventureSpriteData()
    {
        SList<AdventureSpriteData> team = getSpriteDatas();
        foreach (AdventureSpriteData record in team)
        {
            if (SpriteSystemUtils.getSpriteDataBySerialId(record.spriteSerialID) is { } sprite)
                fill(record, sprite, 1);
            (record.initRow, record.initCol) = (record.row, record.col);
        }
        BattleUnitHandle.unitsRefreshCoor(team);
        return team;
    }

    public override SList<AdventureSpriteData> generateMonsterAdventureSpriteData()
    {
        GTowerConfig floor = GTowerConfig.getG(save.towerLayer)!;
        float gain = GConstant.towerEnemyAttributeRate[save.towerBattleData!.roomIndex];
        var records = new SList<AdventureSpriteData>();
        for (int i = 0; i < _monsters; i++)
            addMonster(records, floor.spriteArr[MathUtils.randomInt(floor.spriteArr.Length)], GEnemyType.Leader, floor.spriteLevel, gain, gain);
        BattleUnitHandle.placeInRows(records);
        return records;
    }

    public override SList<BattleUnit> buildMonsterUnitObj()
    {
        SMap<long, AdventureSpriteData> records = save.towerBattleData!.curRoomMonsterSpriteDatas;
        return buildMonsters(records.getSortedMapKeys().Select(id => records.get(id)!));
    }
}
