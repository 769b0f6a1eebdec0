using Battle;

namespace TarloGame;

// A duel with a friend. His operations come over the network; all else is computed here as it is there.

public sealed class PvpModeLoadStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        screen.refreshPvpBackground();
        screen.addPlaySKillFunc();
        IModeAdapter duel = screen.battleDriver!.modeAdapter!;
        duel.generatePlayerAdventureSpriteData();
        duel.generateMonsterAdventureSpriteData();
        screen.showCommonInfo(EnumBattleModeType.pvp);
        screen.loadEffectResPvpMode(() => screen.alterState(EnumBattleCenterState.battle));
    }

    public override void doDispose()
    {
        base.doDispose();
        targetObject.removePlaySkillFunc();
    }
}

public sealed class PvpModeBattleStateObj : BaseBattleModelObj
{
    private const int _farewell = 2000;

    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        if (!runBattleGuiCB())
        {
            EventExitPvpBattleData.create(false, DYPvpData.shareData.ownPlayerId ?? "").dispatch();
            return;
        }
        screen.refreshBattleUIInfo();
        screen.resetUnitsInfo();
        screen.model.commonGroup.logic.refreshSpriteAvatarList();
        MainC.audio.playSound(UIBattleCenterLogic.ENTER_SOUND);
        screen.unitsEnter(screen.startBattle);
    }

    /// <summary>The friend has gone. He may have seen the duel's end before it was played here, so it ends only when it can't go on without him.</summary>
    public override void doUpdate(int delay)
    {
        base.doUpdate(delay);
        UIBattleCenterLogic screen = targetObject;
        if (!screen.hasOpponentLeft || ProfileGameHandler.hasPvpCmdData()
            || screen.battleDriver!.turnMgr.getCurrUnit() is not { dyUnitData.operateState: EnumUnitOperateStage.waitInput })
            return;
        screen.hasOpponentLeft = false;
        TopTextInfoLogic.show("玩家退出战斗");
        screen.after(_farewell, static () => EventExitPvpBattleData.create(false, DYPvpData.shareData.enemyPlayerId ?? "").dispatch());
    }
}

public sealed class PvpModeEndStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        bool isWin = DYAdventureData.shareData.isWin;
        DYPvpData.shareData.result = isWin ? 1 : 0;
        if (isWin)
            BoardPvpVictoryLogic.show(null);
        else
            BoardPvpFailLogic.show(null);
    }

    public override void doExit()
    {
        base.doExit();
        targetObject.playFadeOutReverse();
    }

    /// <summary>Back to the room, for another duel.</summary>
    public static void openRoom(Action<bool> over)
    {
        UISceneLogic.open(over);
        if (PvpSystemUtils.getPlayerData(DYPvpData.shareData.roomOwner) != null)
            BoardPvpInviteLogic.open(null);
        else if (PvpSystemUtils.getOwnPlayerData() != null)
        {
            TopTextInfoLogic.show("房主已离开");
            EventPvpLeaveRoomData.create().dispatch();
        }
    }
}
