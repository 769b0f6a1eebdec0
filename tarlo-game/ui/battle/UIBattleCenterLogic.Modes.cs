using Battle;

namespace TarloGame;

// What only the tower or a duel needs from the screen.
public partial class UIBattleCenterLogic
{
    // ---- the tower ----

    private static SDAdventureData adventure => GPlayer.data.adventure;

    /// <summary>The team that stood here at the last attempt, as far as it may.</summary>
    public void initRoomSpriteInfoTowerMode()
    {
        int roomID = AdventureSystemUtils.getCurRoomData()!.ID;
        SList<int> usedBefore = AdventureSystemUtilsTowerMode.getFrontRoomSpriteCfgID(roomID);
        foreach (TowerSpriteRoomInfo sprite in adventure.towerRoomSpriteInfoSMap.get(roomID) ?? [])
            if (GPlayer.data.sprite.spriteSerialIdList.contains(sprite.spriteSerialID) && !usedBefore.contains(sprite.spriteCfgID))
                AdventureSystemUtilsTowerMode.addAdventureSprite(sprite.spriteSerialID, (sprite.coorX, sprite.coorY));
    }

    /// <summary>Remembers the team of the room that was just left.</summary>
    public void recordRoomSpriteInfoTowerMode()
    {
        int roomID = AdventureSystemUtils.getCurRoomData()!.ID - 1;
        var team = new SList<TowerSpriteRoomInfo>();
        foreach (AdventureSpriteData sprite in AdventureSystemUtilsTowerMode.getRoomSpriteListByRoomID(roomID) ?? [])
            team.add(new TowerSpriteRoomInfo { spriteSerialID = sprite.spriteSerialID, spriteCfgID = sprite.spriteCfgId, coorX = sprite.row, coorY = sprite.col });
        adventure.towerRoomSpriteInfoSMap.put(roomID, team);
    }

    // ---- a duel ----

    private const int _refreshTime = 100;

    [BindSysEvent]
    private void onEventPvpCmdDataEvent(EventPvpCmdData evt) => followOpponent();

    /// <summary>Goes on with what the friend has chosen, as soon as it is his turn here too.</summary>
    internal void followOpponent()
    {
        if (_isStopped || battleDriver is not { isWaitingForOpponent: true, hasPeerFailed: false } || ProfileGameHandler.getPvpCmdData() is not { op: { } operation })
            return;
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 接收到命令数据 操作类型" + operation.operateType + " 执行技能ID" + operation.skillCfgId);
        battleDriver.onOpponentOperate(operation);
    }

    /// <summary>A duel counts before its last blow is seen: the friend's game knows its end by then, whatever happens to this window.</summary>
    internal void countDuel()
    {
        int result = BattleDriverHandle.getBattleResult();
        if (result == EnumBattleResultState.notEnd)
            return;
        BoardMessageBoxLogic.dispose(-1);
        PvpSystemUtils.decide(result == EnumBattleResultState.win);
    }

    /// <summary>Others come in for the fallen, and all close ranks.</summary>
    public void supplyUnitInPvPMode()
    {
        model.unitsGroup.logic.initSupplyUnitInPvPMode();
        field.playUnitRefreshPosAnimInRow(model.unitsGroup.logic.getAllUnitSerialID(), BattleDriverHandle.getTime(_refreshTime), static card =>
        {
            if (card.model.visible)
                return;
            card.model.visible = true;
            card.model.jump.play();
        });
        model.commonGroup.logic.refreshSpriteAvatarList();
    }
}
