/*
 * Adds to the screen's states what a tower floor needs. The quiet state brings in the monsters and
 * lets the player choose a team, the battle state builds that team and fights, and the end state
 * opens the result board or fades to the next room. The monsters are thus generated one state
 * earlier than the player's sprites, which depend on the choice. A fight that can't be set up, or
 * an end without a room, leaves the tower battle.
 */
namespace TarloGame;

// A floor of the tower: for each fight the player first places three sprites, of kinds that haven't fought there yet.

public sealed class TowerModeLoadStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        targetObject.showCommonInfo(EnumBattleModeType.tower);
        targetObject.refreshTowerBackground();
        targetObject.addPlaySKillFunc();
        EventEnterRoomData.create().dispatch();
        MainC.audio.playMusic(GConstant.towerMusic, true);
    }

    public override void doDispose()
    {
        base.doDispose();
        targetObject.removePlaySkillFunc();
    }
}

public sealed class TowerModeInitStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        screen.refreshCommonUIInBattleMode(EnumBattleModeType.tower);
        // Generated and announced before the enemies' information and entrance, which come after
        // it in this method.
        EventTowerCurRoomMonsterInitData.create(screen.battleDriver!.modeAdapter!.generateMonsterAdventureSpriteData()).dispatch();
        screen.initRoomSpriteInfoTowerMode();
        screen.refreshTowerSelectUnit();
        screen.initEnemyInfo(true);
        screen.whenSeen(() => screen.enemysEnter(null));
    }

    public override void doExit()
    {
        base.doExit();
        // Done on leaving, when the player's selection for this room is finished.
        targetObject.recordRoomSpriteInfoTowerMode();
    }
}

public sealed class TowerModeBattleStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        // The player's sprites must exist before runBattleGuiCB builds the units from both sides.
        screen.battleDriver!.modeAdapter!.generatePlayerAdventureSpriteData();
        screen.refreshCommonUIInBattleMode(EnumBattleModeType.tower);
        screen.refreshBattleUIInfo();
        if (!runBattleGuiCB())
        {
            EventExitTowerBattleData.create().dispatch();
            return;
        }
        screen.resetUnitsInfo();
        // The first skill needs its effect.
        screen.loadEffectResTowerMode(screen.startBattle);
    }
}

public sealed class TowerModeEndStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        bool isWin = DYAdventureData.shareData.isWin;
        // A won room has already been passed, while a lost one is still the current room.
        if ((isWin ? AdventureSystemUtils.getLastPassRoomData() : AdventureSystemUtils.getCurRoomData()) is not { } room)
        {
            EventExitTowerBattleData.create().dispatch();
            return;
        }
        UIBattleCenterLogic screen = targetObject;
        // The false stands for dropOut, which no tower case looks at. A won battle room gives
        // floorPassed if it is the last, otherwise nextFloorRoom. A room of another type gives
        // nothing and ends in the default branch.
        switch (RoomWays.getEnd(EnumBattleModeType.tower, room.type, isWin, false, AdventureSystemUtilsTowerMode.isLastRoomByRoomID(room.ID)))
        {
            case RoomEnd.floorFailed:
                BoardTowerBattleFailLogic.show(null);
                break;
            case RoomEnd.floorPassed:
                BoardTowerBattleFinishLogic.show(null);
                break;
            case RoomEnd.nextFloorRoom:
                EventAdventureRoomFadeOutData.create().dispatch();
                // The next fight begins with its first round.
                screen.battleDriver!.destoryBattle();
                break;
            default:
                Ctrl.errorLog("[TowerModeEndStateObj.doEnter] 未处理房间类型进入塔模式结束状态！");
                break;
        }
    }

    public override void doExit()
    {
        base.doExit();
        targetObject.playFadeOutReverse();
    }
}
