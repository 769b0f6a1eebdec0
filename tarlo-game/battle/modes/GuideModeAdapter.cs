namespace Battle;

/// <summary>The tutorial's battles, with a lent team and fixed monsters.</summary>
public sealed class GuideModeAdapter : BaseModelAdapter
{
    private static AreaBattleData run => GPlayer.data.adventure.curAreaBattleData;

    public override bool checkData()
    {
        if (AdventureSystemUtils.getCurRoomData() is { } room && getMonsterIDs(room).Length > 0 && !getRunTeam().isEmpty())
            return true;
        Ctrl.errorLog("[GuideModeAdapter] 缺少引导房间或队伍");
        return false;
    }

    private static int[] getMonsterIDs(AdventureRoomData room) =>
        room.ID < GConstantEx.guideRoomMonsterIDs.size() ? GConstantEx.guideRoomMonsterIDs[room.ID] : [];

    public override SList<AdventureSpriteData> getSpriteDatas() => getRunTeam();

    /// <summary>Makes the lent team, when the tutorial's run begins.</summary>
    public void addAdventureSrpiteData()
    {
        run.adventureSpriteDict.clear();
        foreach (int id in GConstant.guideSelfSpriteArr)
        {
            uint seed = 0;
            SpriteData sprite = SpriteSystemUtils.createSpriteData(id, true, ref seed, 0);
            foreach (TalentInfoData talent in sprite.talentData.talentDict)
                talent.level = talent.bornLevel = 1;
            AdventureSpriteData record = AdventureSpriteDataUtils.createAdventureSpriteDataBySpriteData(sprite, null);
            GSpriteInfoConfig config = GSpriteInfoConfig.getG(id)!;
            (record.element, record.initRow) = (config.likeElement, BattleUnitHandle.getHobbyRow(config));
            run.adventureSpriteDict.put(record.spriteSerialID, record);
        }
    }

    /// <summary>Places only: life and attributes stay as the last battle left them.</summary>
    public override SList<AdventureSpriteData> generatePlayerAdventureSpriteData()
    {
        SList<AdventureSpriteData> team = getRunTeam();
        foreach (AdventureSpriteData record in team)
        {
            record.row = record.initRow;
            record.stoneAbilityIdList = new SList<int>();
        }
        return place(team);
    }

    public override SList<AdventureSpriteData> generateMonsterAdventureSpriteData()
    {
        AdventureRoomData room = AdventureSystemUtils.getCurRoomData()!;
        int enemyType = room.type == EnumAdventureRoomType.leader ? GEnemyType.Leader : GEnemyType.Normal;
        run.monsterCfgIDs = new SList<int>();
        var records = new SList<AdventureSpriteData>();
        foreach (int id in getMonsterIDs(room))
        {
            run.monsterCfgIDs.add(id);
            GSpriteInfoConfig config = GSpriteInfoConfig.getG(id)!;
            AdventureSpriteData record = AdventureSpriteDataUtils.createMonsterAdventureSpriteData(id, enemyType, 1, [GAdventureRoomConfig.getG(room.ID)!.monsterAdd, 1]);
            record.skillCfgIDList = BattleSystemUtils.getRandomNoRepeat(config.skillArr, 1).toArray();
            record.row = BattleUnitHandle.getHobbyRow(config);
            records.add(record);
        }
        BattleUnitHandle.placeInRows(records);
        return records;
    }

    /// <summary>A won room closes its part of the tutorial; the team keeps even its buffs.</summary>
    public override void onBattleEnd(int battleResult)
    {
        if (battleResult != EnumBattleResultState.win)
            return;
        modifyGuideStateOnWin();
        writeBack();
    }

    public static void modifyGuideStateOnWin()
    {
        int group = AdventureSystemUtils.getCurRoomData()?.ID switch { 2 => 2, 3 => 4, 5 => 6, _ => 0 };
        if (group > 0)
            GuideSystemUtils.closeGuideByGuideKey(group);
    }
}
