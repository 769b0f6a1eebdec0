using Battle;

namespace TarloGame;

// A duel with a friend. His operations come over the network; all else is computed here as it is there.
public partial class UIBattleCenterLogic
{
    private const int _farewell = 2000, _refreshTime = 100;

    private static DYPvpData match => DYPvpData.shareData;

    private bool _hasOpponentLeft;

    private bool isDuel => _battle.mode == EnumBattleModeType.pvp;

    private void startDuel()
    {
        model.commonGroup.logic.bind(onBack, showBag, static () => { });
        model.commonGroup.logic.showDuel();
        model.backGroundGroup.logic.refreshPvpBackground();
        model.battleGroup.logic.hideBattleUIInfo();
        _battle.modeAdapter!.generatePlayerAdventureSpriteData();
        _battle.modeAdapter.generateMonsterAdventureSpriteData();
        refreshRemaining();
        if (_battle.battleUnitsInit(_player))
        {
            units.resetUnitsInfo();
            model.effectsGroup.logic.loadEffectResPvpMode(() => enterField(EnumBattleType.contactBattle));
        }
        else
            EventExitPvpBattleData.create(false, match.ownPlayerId ?? "").dispatch();
    }

    private void refreshRemaining()
    {
        model.commonGroup.ownSpriteList.logic.show(BattleDriverHandle.getRemainSpriteCountInBattle(EnumUnitFaction.player));
        model.commonGroup.enemySpriteList.logic.show(BattleDriverHandle.getRemainSpriteCountInBattle(EnumUnitFaction.monster));
    }

    // ---- operations ----

    /// <summary>The player has chosen; in a duel the friend hears of it.</summary>
    private void choose(UnitOperateData operation)
    {
        _player.release(operation);
        if (isDuel)
            EventPvpPlayerOperateData.create(operation, null).dispatch();
    }

    /// <summary>Whenever nothing is left to play: goes on with what the friend has chosen.</summary>
    internal void followOpponent()
    {
        if (_battle.isWaitingForOpponent && ProfileGameHandler.getPvpCmdData() is { op: { } operation })
            _battle.onOpponentOperate(operation);
    }

    /// <summary>Cards for those who came in for the fallen.</summary>
    internal void bringReplacements()
    {
        if (!isDuel)
            return;
        units.initSupplyUnitInPvPMode();
        field.playUnitRefreshPosAnimInRow(units.getAllUnitSerialID(), BattleDriverHandle.getTime(_refreshTime), static card =>
        {
            if (card.model.visible)
                return;
            card.model.visible = true;
            card.model.jump.play();
        });
        refreshRemaining();
    }

    // ---- the end ----

    private void endDuel(bool isWon)
    {
        match.result = isWon ? 1 : 0;
        refreshRemaining();
        if (isWon)
            BoardPvpVictoryLogic.show(null);
        else
            BoardPvpFailLogic.show(null);
    }

    [BindSysEvent]
    private void onOpponentLeft(EventPvpPlayerExitBattleData evt) => _hasOpponentLeft = isDuel;

    /// <summary>Only when the duel can't go on without him: he may have seen its end before it was played here.</summary>
    private void endUndecidedDuel()
    {
        if (_battle.turnMgr.getCurrUnit() is not { dyUnitData.operateState: EnumUnitOperateStage.waitInput } || ProfileGameHandler.hasPvpCmdData())
            return;
        _hasOpponentLeft = false;
        TopTextInfoLogic.show("玩家退出战斗");
        after(_farewell, static () => EventExitPvpBattleData.create(false, match.enemyPlayerId ?? "").dispatch());
    }

    private static void askToLeaveDuel() => BoardMessageBoxLogic.show("现在离开，这场对决不算胜负。", "离开对决", "离开", "继续",
        static () => EventExitPvpBattleData.create(false, match.ownPlayerId ?? "").dispatch(), static () => { });

    /// <summary>Back to the room, for another duel.</summary>
    [BindSysEvent]
    private void onExitDuel(EventExitPvpBattleData evt) => leaveFor(static over =>
    {
        UISceneLogic.open(over);
        if (PvpSystemUtils.getPlayerData(match.roomOwner) != null)
            BoardPvpInviteLogic.open(null);
        else if (PvpSystemUtils.getOwnPlayerData() != null)
        {
            TopTextInfoLogic.show("房主已离开");
            EventPvpLeaveRoomData.create().dispatch();
        }
    });
}
