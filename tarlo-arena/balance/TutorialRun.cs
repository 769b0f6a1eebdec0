/*
 * Plays the tutorial's rooms one after the other until a battle isn't won or no open room is left,
 * and adds the battles and the run to the caller's tally.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>The tutorial's rooms with its lent team, whose skills are chosen by chance.</summary>
static class TutorialRun
{
    /// <summary>Answers how many sprites fell.</summary>
    public static int play(Tally tally)
    {
        AdventureSystemUtils.buildGuideRoomData();
        var battle = new BattleDriver(EnumBattleModeType.guide);
        battle.bindHandle();
        ((GuideModeAdapter)battle.modeAdapter!).addAdventureSrpiteData();
        bool isWon = true;
        while (isWon && AdventureSystemUtils.getCurRoomData() is { state: EnumAdventureRoomState.notpass } room)
        {
            if (room.type < EnumAdventureRoomType.battle)
            {
                if (room.type == EnumAdventureRoomType.lucky)
                    BattleSystemUtils.claimBlessingData(new AdventureBlessingData { blessingID = GConstant.guideBlessAttributeArr[^1] });
                // Nothing is fought here, so the room has to be passed by an event; otherwise the
                // loop would get the same one again.
                EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.guide).dispatch();
                continue;
            }
            battle.modeAdapter.generatePlayerAdventureSpriteData();
            var screen = new HeadlessBattle(battle);
            screen.play();
            // Only this battle is cleared away; the driver and its binding serve the next room too
            // and end after the loop.
            battle.destoryBattle();
            tally.addBattle(screen);
            isWon = screen.result == EnumBattleResultState.win;
        }
        int fallen = GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict.Count(sprite => sprite.hp <= 0);
        tally.addRun(isWon, Player.lifeLeft());
        BattleSetup.end(battle);
        return fallen;
    }
}
