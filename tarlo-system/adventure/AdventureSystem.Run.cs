namespace TarloSystem;

// The team and the run.
public partial class AdventureSystem
{
    [BindSysEvent]
    private void onAddAdventureSprite(EventAddAdventureSpriteData evt)
    {
        if (evt.battleMode == EnumBattleModeType.tower)
            AdventureSystemUtilsTowerMode.addAdventureSprite(evt.spriteSerialID, evt.towerCardCoor);
        else if (hasTeamList(evt.battleMode))
            AdventureSystemUtils.addAdventureSprite(evt.spriteSerialID, evt.battleMode);
    }

    [BindSysEvent]
    private void onRemoveAdventureSprite(EventRemoveAdventureSpriteData evt)
    {
        if (evt.battleMode == EnumBattleModeType.tower)
            AdventureSystemUtilsTowerMode.removeAdventureSprite(evt.spriteSerialID);
        else if (hasTeamList(evt.battleMode))
            AdventureSystemUtils.removeAdventureSprite(evt.spriteSerialID, evt.battleMode);
    }

    [BindSysEvent]
    private void onReplaceAdventureSprite(EventReplaceAdventureSpriteData evt)
    {
        if (evt.battleMode == EnumBattleModeType.tower)
            AdventureSystemUtilsTowerMode.replaceAdventureSprite(evt.oldSpriteSerialID, evt.spriteSerialID);
        else if (hasTeamList(evt.battleMode))
            AdventureSystemUtils.replaceAdventureSprite(evt.oldSpriteSerialID, evt.spriteSerialID, evt.battleMode);
    }

    private static bool hasTeamList(int mode) => mode is EnumBattleModeType.normal or EnumBattleModeType.pvp;

    [BindSysEvent]
    private void onAdventureSpriteRow(EventAdventureSpriteRowData evt) => saveData.curAreaBattleData.rowMap.put(evt.spriteSerialId, evt.row);

    /// <summary>Starts a run: fighting copies of the team, then the place's rooms. From now on a closed window leads back into it.</summary>
    [BindSysEvent]
    private void onInitAreaBattle(EventInitAreaBattleData evt)
    {
        BattleSystemUtils.setBattleMode(EnumBattleModeType.normal);
        AreaBattleData run = saveData.curAreaBattleData;
        run.adventureSpriteDict = new SMap<long, AdventureSpriteData>();
        foreach (long id in run.adventureSpriteSerialIdList)
        {
            if (SpriteSystemUtils.getSpriteDataBySerialId(id) is not { } sprite)
                continue;
            AdventureSpriteData record = AdventureSpriteDataUtils.createAdventureSpriteDataBySpriteData(sprite, null);
            record.initRow = run.rowMap.get(id);
            run.adventureSpriteDict.put(id, record);
        }
        AdventureSystemUtilsNormalMode.initAreaBattle(evt.placeID);
        AdventureSystemUtils.sendAdventureBIData("进入");
    }

    [BindSysEvent]
    private void onRefreshRoom(EventRefreshRoomData evt)
    {
        if (evt.mode is EnumBattleModeType.normal or EnumBattleModeType.guide)
            AdventureSystemUtilsNormalMode.updateAdventureRoomState(evt.mode, evt.state);
        else if (evt.mode == EnumBattleModeType.tower)
            AdventureSystemUtilsTowerMode.updateAdventureRoomState(evt.state);
    }

    [BindSysEvent]
    private void onExitRoom(EventExitRoomData evt)
    {
        if (evt.exitType == EnumExitRoomType.win)
            AdventureSystemUtilsNormalMode.updateAdventureRoomState(EnumBattleModeType.normal, EnumAdventureRoomState.pass);
    }

    /// <summary>Taking a blessing passes its room.</summary>
    [BindSysEvent]
    private void onAddAdventureBlessing(EventAddAdventureBlessingData evt)
    {
        if (evt.blessingData != null)
            saveData.curAreaBattleData.adventureBlessingList.add(evt.blessingData);
        EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
    }

    [BindSysEvent]
    private void onRefreshBlessing(EventRefreshBlessingData evt) => evt.result = AdventureSystemUtilsNormalMode.randomAdventureBlessing(evt.num, false);

    [BindSysEvent]
    private void onRefreshBlessingByAd(EventRefreshBlessingByAdData evt) => evt.result = AdventureSystemUtilsNormalMode.randomAdventureBlessing(evt.num, true);

    [BindSysEvent]
    private void onAdventureRoomReward(EventAdventureRoomRewardData evt)
    {
        if (evt.rewardList != null)
            AdventureSystemUtilsNormalMode.onAdventureRoomReward(evt.rewardList);
    }

    /// <summary>Monsters raise this too; they aren't in the team.</summary>
    [BindSysEvent]
    private void onBattleUnitHpChange(EventBattleUnitHpChangeData evt)
    {
        if (saveData.curAreaBattleData.adventureSpriteDict?.get(evt.serialID) is { } sprite)
            sprite.hp = evt.curHp;
    }

    [BindSysEvent]
    private void onUpdateAdventureSprite(EventUpdateAdventureSpriteData evt) =>
        AdventureSystemUtilsNormalMode.updateAdventureSprite(evt.serialID, evt.row, evt.col, evt.hp, evt.totalHp);

    /// <summary>Whoever stands goes back to where the run began; whoever is knocked out stays where it fell.</summary>
    [BindSysEvent]
    private void onResetBattlePos(EventResetBattlePosData evt)
    {
        foreach (AdventureSpriteData sprite in saveData.curAreaBattleData.adventureSpriteDict)
            if (sprite.hp > 0)
                (sprite.row, sprite.col) = (sprite.initRow, sprite.initCol);
    }

    [BindSysEvent]
    private void onExitAdventure(EventExitAdventureData evt)
    {
        if (BattleSystemUtils.isGuideMode())
            AdventureSystemUtils.onGuideModeExitAdventure();
        else
            AdventureSystemUtils.onExitAdventure(evt.result);
        BattleSystemUtils.resetBattleMode();
    }

    // ---- the tower ----

    [BindSysEvent]
    private void onInitTowerBattleData(EventInitTowerBattleData evt) => AdventureSystemUtilsTowerMode.initData();

    [BindSysEvent]
    private void towerClearAllSelectedEvent(EventTowerClearAllSelectedUnitsData evt) => AdventureSystemUtilsTowerMode.getCurRoomSpriteList()?.clear();

    [BindSysEvent]
    private void onTowerCurRoomMonsterInit(EventTowerCurRoomMonsterInitData evt)
    {
        if (saveData.towerBattleData is not { } tower)
            return;
        tower.curRoomMonsterSpriteDatas = new SMap<long, AdventureSpriteData>();
        foreach (AdventureSpriteData monster in evt.monsterList ?? [])
            tower.curRoomMonsterSpriteDatas.put(monster.spriteSerialID, monster);
    }

    [BindSysEvent]
    private void onExitTowerBattle(EventExitTowerBattleData evt)
    {
        saveData.towerBattleData = null;
        BattleSystemUtils.resetBattleMode();
    }
}
