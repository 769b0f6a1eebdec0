using Battle;

namespace TarloGame;

// The ways that the player chooses: on to the next room, back to the starting places, out of the battle.
public partial class ItemCommonGroupLogic
{
    private const int _goBtnLock = 1000;
    private const string _exitRun = "要放弃本次冒险返回城镇吗？\n";

    private bool _goBtnLocked;

    // ---- on ----

    private void onGoBtnClick()
    {
        if (_goBtnLocked)
            return;
        _goBtnLocked = true;
        TimeDriver.instance.setTimeOut(() => _goBtnLocked = false, _goBtnLock);
        DYAdventureData.shareData.setEndData(true, false);
        onGoBtnClick_NormalMode();
    }

    /// <summary>To the next room, or to what the run has brought.</summary>
    private void onGoBtnClick_NormalMode()
    {
        hideIdleUI();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
            return;
        if (isOver(room))
        {
            BoardAdventureFinishLogic.show(null);
            return;
        }
        EventAdventureRoomFadeOutData.create().dispatch();
        if (room.type == EnumAdventureRoomType.init)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.normal).dispatch();
    }

    private void onGoBtnClick_TowerMode()
    {
        // The button takes a moment to go when somebody was taken out.
        if (!AdventureSystemUtilsTowerMode.isTeamComplete())
            return;
        DYAdventureData.shareData.setEndData(true, false);
        hideIdleUI();
        if (AdventureSystemUtils.getCurRoomData() is not { } room)
            return;
        if (isOver(room))
        {
            BoardTowerBattleFinishLogic.show(null);
            return;
        }
        if (room.type == EnumAdventureRoomType.init)
            EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.tower).dispatch();
        EventEnterRoomData.create().dispatch();
    }

    // ---- back to the starting places ----

    private static bool isTeamAtStart => run.adventureSpriteDict.All(static sprite => sprite.hp <= 0 || (sprite.initRow, sprite.initCol) == (sprite.row, sprite.col));

    private void onPosBtnClick()
    {
        if (isTeamAtStart)
        {
            TopTextInfoLogic.refuse("已经在初始站位了");
            return;
        }
        hideIdleUI();
        EventResetBattlePosData.create(playIdleUI).dispatch();
    }

    // ---- out ----

    /// <summary>The way out, by its button or the back key.</summary>
    public void exitConfirm()
    {
        // A fight that is decided counts, and what it has brought is about to be shown. A duel is decided before its last blow is seen.
        bool isDecided = BattleDriverHandle.getBattleDriver() is { isRunning: false, round: > 0 } || mode == EnumBattleModeType.pvp && DYPvpData.shareData.result >= 0;
        if (BattleSystemUtils.isGuideMode())
            TopTextInfoLogic.refuse("教学进行中暂不可用");
        else if (mode == EnumBattleModeType.normal && AdventureSystemUtils.getCurRoomData() is { } room && isOver(room))
        {
            // Nothing is left to give up: the way out is the exit, once it stands there.
            if (model.idleGroup.visible)
                onGoBtnClick();
        }
        else if (!isDecided)
            BoardMessageBoxLogic.warn(exitQuestion, "离开", "留下", retreat);
    }

    private static string exitQuestion => mode switch
    {
        EnumBattleModeType.pvp => "要放弃这场对决吗？\n你会回到对决房间，这一局不计胜负。",
        EnumBattleModeType.tower => _exitRun + "这一层要从头再来，\n体力不会退还。",
        _ => _exitRun + "战利品归你，\n但没有经验，体力不退。",
    };

    private static void retreat()
    {
        DYAdventureData.shareData.setEndData(false, false);
        switch (mode)
        {
            case EnumBattleModeType.tower:
                BICurTowerData.create("撤退").sendAndDispose();
                EventExitTowerBattleData.create().dispatch();
                break;
            case EnumBattleModeType.pvp:
                EventExitPvpBattleData.create(false, DYPvpData.shareData.ownPlayerId ?? "").dispatch();
                break;
            case EnumBattleModeType.normal:
                AdventureSystemUtils.sendAdventureBIData("撤退");
                // Whoever has come far enough to have found something sees it.
                if (AdventureSystemUtils.getLastPassRoomData() is { ID: > 1 })
                    BoardAdventureExitLogic.endRun(isDefeat: false);
                else
                    EventExitAdventureData.create(false).dispatch();
                break;
        }
        EventClickExitAdventureBtnData.create().dispatch();
    }
}
