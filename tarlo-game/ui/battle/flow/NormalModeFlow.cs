/*
 * Adds to the screen's states what an adventure and its tutorial need: loading, the quiet room,
 * the fight and the end of a room. Each class is called after the state it belongs to, and reaches
 * the screen through it. Where units must first walk in or effects must load, a lock is taken and
 * given back by the callback, which holds the state until then. The end state asks RoomWays what
 * the finished room leads to, and then shows the victory, the defeat, the blessing or the resumed
 * run.
 */
using Battle;

namespace TarloGame;

// An adventure, and the tutorial's.

public sealed class NormalModeLoadStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        IModeAdapter team = screen.battleDriver!.modeAdapter!;
        // A run that was broken off goes on with the life and in the rows that it had.
        if (DYAdventureData.shareData.dropOut && AdventureSystemUtils.getLastPassRoomData() != null)
            BattleUnitHandle.unitsRefreshCoor(getStandingTeam(team));
        else
            team.generatePlayerAdventureSpriteData();
        screen.showCommonInfo(screen.battleDriver.mode);
        screen.initPlayerInfo();
        screen.addPlaySKillFunc();
        EventEnterRoomData.create().dispatch();
        // Taken before loading begins, so that a load that finishes at once already has a lock to
        // give back.
        retainLock();
        screen.loadEffectRes_NormalMode(releaseLock);
        playMusic();
    }

    /// <summary>
    /// The music belongs to the area of the current place. If either has no config entry, whatever
    /// was playing is left alone. The tutorial calls this again when its run begins anew.
    /// </summary>
    internal static void playMusic()
    {
        if (GAdventurePlaceConfig.getG(GPlayer.data.adventure.curAreaBattleData.placeID) is { } place && GAdventureAreaConfig.getG(place.area) is { } area)
            MainC.audio.playMusic(area.musicUrl, true);
    }

    /// <summary>
    /// Sprites with no life left get no place in the rows of a resumed run.
    /// </summary>
    private static SList<AdventureSpriteData> getStandingTeam(IModeAdapter team)
    {
        var standing = new SList<AdventureSpriteData>();
        foreach (AdventureSpriteData sprite in team.getSpriteDatas())
            if (sprite.hp > 0)
                standing.add(sprite);
        return standing;
    }

    public override void doDispose()
    {
        base.doDispose();
        targetObject.removePlaySkillFunc();
    }
}

public sealed class NormalModeInitStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        screen.refreshCommonUIInBattleMode(EnumBattleModeType.normal);
        retainLock();
        // The idle controls appear only when the units have come in, and before the lock is given
        // back.
        screen.unitsEnter(() =>
        {
            screen.showIdleUI();
            releaseLock();
        });
    }

    public override void doExit()
    {
        base.doExit();
        targetObject.playFadeOutReverse();
    }
}

public sealed class NormalModeBattleStateObj : BaseBattleModelObj
{
    /// <summary>So much later come those who surprise the others.</summary>
    private const int _sneakDelay = 200;

    public override void doEnter()
    {
        base.doEnter();
        UIBattleCenterLogic screen = targetObject;
        screen.refreshCommonUIInBattleMode(BattleDriverHandle.getCurMode());
        screen.refreshPlayerInfo();
        screen.refreshBattleUIInfo();
        AdventureRoomData? room = AdventureSystemUtils.getCurRoomData();
        // A missing room counts as not passed, so its units are built and it later takes battle
        // type 0. For a passed room this is skipped, and the unlock reports the win instead of
        // starting a fight.
        if (room?.state != EnumAdventureRoomState.pass)
        {
            if (!runBattleGuiCB())
            {
                // Leaves before the lock is taken, so no release is owed.
                EventExitAdventureData.create(false).dispatch();
                return;
            }
            screen.resetUnitsInfo();
        }
        // Given back when all stand: the fight begins then.
        retainLock();
        screen.whenSeen(() => enterField(screen, room?.battleType ?? 0));
    }

    /// <summary>
    /// Just one entrance in each branch carries releaseLock, matching the single retain. With a
    /// sneak or surprise it is the later side's, so the fight can't begin while that side is still
    /// on its way; the earlier side gets null.
    /// </summary>
    private void enterField(UIBattleCenterLogic screen, int battleType)
    {
        int delay = BattleDriverHandle.getTime(_sneakDelay);
        switch (battleType)
        {
            case EnumBattleType.sneakBattle:
                screen.enemysEnter(null);
                screen.after(delay, () => screen.playersSneakEnter(releaseLock));
                break;
            case EnumBattleType.surpriseBattle:
                screen.playersEnter(null);
                screen.after(delay, () => screen.enemysSneakEnter(releaseLock));
                break;
            default:
                screen.unitsEnter(releaseLock);
                break;
        }
    }
}

public sealed class NormalModeEndStateObj : BaseBattleModelObj
{
    public override void doEnter()
    {
        base.doEnter();
        DYAdventureData result = DYAdventureData.shareData;
        // A won room already counts as passed, and a resumed run also looks back to the last
        // passed one. After a defeat the room is still the current one. With no room at all, the
        // adventure is left.
        if ((result.isWin || result.dropOut ? AdventureSystemUtils.getLastPassRoomData() : AdventureSystemUtils.getCurRoomData()) is not { } room)
        {
            EventExitAdventureData.create(false).dispatch();
            return;
        }
        UIBattleCenterLogic screen = targetObject;
        // Being resumed outranks the result: a battle room with isWin and dropOut both true gives
        // resumed, so the victory board isn't shown again. A quiet room that simply ended gives
        // nothing, and no case runs.
        switch (RoomWays.getEnd(BattleDriverHandle.getCurMode(), room.type, room.isWin, result.dropOut))
        {
            case RoomEnd.victory:
                screen.onWinBattle();
                BoardBattleVictoryLogic.show(new BoardBattleVictoryData { over = screen.ifThere(screen.showIdleUI) }, null);
                screen.battleDriver!.destoryBattle();
                break;
            case RoomEnd.defeat:
                screen.battleDriver!.destoryBattle();
                lose();
                break;
            case RoomEnd.blessed:
                // The way on is shown where the statue stood.
                screen.hideBlessingStatue();
                screen.refreshLastRoomBlessingUIInfo();
                screen.refreshCommonUIAboutLastRoom(EnumBattleModeType.normal);
                screen.showLastRoomIdleUI(EnumBattleModeType.normal);
                break;
            case RoomEnd.resumedAtStatue:
                resume();
                screen.refreshBlessingUIInfo();
                break;
            case RoomEnd.resumed:
                resume();
                break;
        }
    }

    /// <summary>
    /// Ends the run after a defeat, except in the tutorial.
    /// </summary>
    private void lose()
    {
        if (BattleDriverHandle.getCurMode() == EnumBattleModeType.guide)
        {
            // Nobody fails the lessons: their run begins anew, with the steps that haven't been shown yet.
            UIBattleCenterLogic screen = targetObject;
            screen.beginTutorial();
            screen.battleDriver!.modeAdapter!.generatePlayerAdventureSpriteData();
            screen.initPlayerInfo();
            // The new run is prepared before the board shows. Only the music and the way into the
            // next room wait for its callback.
            BoardAdventureExitLogic.show(new BoardAdventureExitData
            {
                over = screen.ifThere(() =>
                {
                    NormalModeLoadStateObj.playMusic();
                    screen.enterNextRoom();
                }),
            }, null);
            return;
        }
        AdventureSystemUtils.sendAdventureBIData("失败");
        BoardAdventureExitLogic.endRun(isDefeat: true);
    }

    /// <summary>
    /// Brings the team back in without taking a lock; the idle controls follow once the units have
    /// entered.
    /// </summary>
    private void resume()
    {
        UIBattleCenterLogic screen = targetObject;
        screen.refreshCommonUIInBattleMode(EnumBattleModeType.normal);
        screen.unitsEnter(screen.showIdleUI);
    }

    /// <summary>
    /// Runs after each kind of end, so it also clears away the blessing's parts when the next room
    /// is entered from a statue.
    /// </summary>
    public override void doExit()
    {
        base.doExit();
        UIBattleCenterLogic screen = targetObject;
        screen.hideBlessingUIInfo();
        screen.hideBlessingStatue();
        screen.playFadeOutReverse();
    }
}
