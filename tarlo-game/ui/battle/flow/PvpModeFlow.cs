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

    private bool _isBreakTold;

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
        screen.unitsEnter(screen.startBattle);
    }

    /// <summary>
    /// Ends a duel that can't go on. A friend who has gone may have seen its end before it was played here, so what he did is played
    /// first; but not what can't be trusted. His record may also have told the end.
    /// </summary>
    public override void doUpdate(int delay)
    {
        base.doUpdate(delay);
        UIBattleCenterLogic screen = targetObject;
        BattleDriver battle = screen.battleDriver!;
        if (_isBreakTold || DYPvpData.shareData.breakReason == "" || ProfileGameHandler.hasPvpCmdData() && !battle.hasPeerFailed
            || battle.turnMgr.getCurrUnit() is not { dyUnitData.operateState: EnumUnitOperateStage.waitInput })
            return;
        _isBreakTold = true;
        if (DYPvpData.shareData.result is >= 0 and var result)
        {
            screen.onEndBattle(result == 1 ? EnumBattleResultState.win : EnumBattleResultState.lose);
            return;
        }
        TopTextInfoLogic.show(DYPvpData.shareData.breakReason);
        screen.after(_farewell, static () => EventExitPvpBattleData.create(false, DYPvpData.shareData.enemyPlayerId ?? "").dispatch());
    }
}

public sealed class PvpModeEndStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        bool isWin = DYAdventureData.shareData.isWin;
        PvpSystemUtils.decide(isWin);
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
        else if (PvpSystemUtils.getOwnPlayerData() == null)
            BoardPvpInviteLogic.tellLostPlace();
        else
        {
            TopTextInfoLogic.show("房主已离开");
            EventPvpLeaveRoomData.create().dispatch();
        }
    }
}
