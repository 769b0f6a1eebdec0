namespace Battle;

/// <summary>A room of an adventure.</summary>
public sealed class NormalModeAdapter : BaseModelAdapter
{
    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    public override bool checkData()
    {
        if (AdventureSystemUtils.getCurRoomData()?.monsterInfo != null && !getRunTeam().isEmpty())
            return true;
        Ctrl.errorLog("[NormalModeAdapter] 缺少冒险房间或队伍");
        return false;
    }

    public override SList<AdventureSpriteData> getSpriteDatas() => getRunTeam();

    /// <summary>Once for a run: sprites of the place's elements are stronger there.</summary>
    public override SList<AdventureSpriteData> generatePlayerAdventureSpriteData()
    {
        SList<int>? elements = GAdventurePlaceConfigEx.placeBlessSMap.get(run.placeID);
        SList<AdventureSpriteData> team = getRunTeam();
        foreach (AdventureSpriteData record in team)
        {
            if (SpriteSystemUtils.getSpriteDataBySerialId(record.spriteSerialID) is not { } sprite)
                continue;
            bool isFavoured = elements?.contains(GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement) == true;
            fill(record, sprite, isFavoured ? 1 + GConstant.advEnhanceRate : 1);
            record.row = record.initRow;
        }
        return place(team);
    }

    public override SList<AdventureSpriteData> generateMonsterAdventureSpriteData()
    {
        AdventureRoomData room = AdventureSystemUtils.getCurRoomData()!;
        int area = GAdventurePlaceConfig.getG(run.placeID)!.area;
        int level = area == GAdventureAreaConfig.TUTORIAL ? 1 : AdventureSystemUtils.getAdventureAreaData(area)?.level ?? 1;
        NormalMonsterInfo monsters = room.monsterInfo!;
        var records = new SList<AdventureSpriteData>();
        for (int i = 0; i < monsters.monsterIDs.size(); i++)
            addMonster(records, monsters.monsterIDs[i], monsters.enemyTypes[i], level, GAdventureRoomConfig.getG(room.ID)!.monsterAdd, 1);
        BattleUnitHandle.placeInRows(records);
        return records;
    }

    /// <summary>After a win the team goes on as it is, without what the battle had put on it.</summary>
    public override void onBattleEnd(int battleResult)
    {
        if (battleResult != EnumBattleResultState.win)
            return;
        foreach (BattleUnit unit in BattleDriverHandle.getStillAliveUnitsWithFaction(EnumUnitFaction.player))
            unit.resetOnBattleEnd();
        writeBack();
    }
}
