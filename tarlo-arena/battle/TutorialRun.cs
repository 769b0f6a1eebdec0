using Battle;
using TarloGame;

namespace Tarlo.Arena;

/// <summary>
/// The tutorial's rooms with its lent team. Each step is offered where its screen would, and the player does what it asks;
/// what the steps leave open is chosen by chance.
/// </summary>
public sealed class TutorialRun(Action<HeadlessBattle>? onFought = null)
{
    private const int _tapsSkill = 0;

    /// <summary>Steps of the rooms without a battle, and of the boards after one.</summary>
    private static readonly Dictionary<int, int[]> _roomSteps = new() { [1] = [101, 102], [2] = [301, 302, 303], [3] = [2101], [4] = [501, 502, 503, 504], [5] = [701, 702] };

    /// <summary>Steps that a unit's turn waits for.</summary>
    private static readonly int[] _holdingSteps = [201, 202, 204, 401, 402, 404, 407, 601, 602, 603];

    /// <summary>Steps of the operation menu, with the skill that they point at.</summary>
    private static readonly (int step, int skill)[] _menuSteps = [(203, 1), (205, 3), (403, 1), (405, 1), (604, _tapsSkill), (605, _tapsSkill), (606, 2)];

    private const int _movesUp = 605;

    /// <summary>The steps that were shown, in their order.</summary>
    public List<int> shown { get; } = [];

    public float lifeLeft { get; private set; }
    public int fallen { get; private set; }

    /// <summary>Plays to the exit, which gives the player what was found. False when a battle was lost or stood still.</summary>
    public bool play()
    {
        var battle = new BattleDriver(EnumBattleModeType.guide);
        AdventureSystemUtils.buildGuideRoomData();
        battle.bindHandle();
        ((GuideModeAdapter)battle.modeAdapter!).addAdventureSrpiteData();
        bool isWon = true;
        while (isWon && AdventureSystemUtils.getCurRoomData() is { state: EnumAdventureRoomState.notpass } room)
        {
            if (room.type < EnumAdventureRoomType.battle)
            {
                show(_roomSteps[room.ID]);
                if (room.type == EnumAdventureRoomType.lucky)
                    EventAddAdventureBlessingData.create(AdventureSystemUtilsNormalMode.getBlessingCards().getLast().blessing).dispatch();
                else
                    EventRefreshRoomData.create(EnumAdventureRoomState.pass, EnumBattleModeType.guide).dispatch();
                continue;
            }
            isWon = fight(battle);
            if (!isWon)
                break;
            show(_roomSteps[room.ID]);
            BattleSystemUtils.getBattleSystemDataHandle()!.rebuildRoomReward();
            EventAdventureRoomRewardData.create(room.rewardDataList).dispatch();
        }
        lifeLeft = Player.lifeLeft();
        fallen = GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict.Count(sprite => sprite.hp <= 0);
        EventExitAdventureData.create(isWon).dispatch();
        BattleSetup.end(battle);
        return isWon;
    }

    private bool fight(BattleDriver battle)
    {
        battle.modeAdapter!.generatePlayerAdventureSpriteData();
        var screen = new HeadlessBattle(battle) { chooser = choose, releaser = release };
        screen.play();
        battle.destoryBattle();
        onFought?.Invoke(screen);
        return screen.result == EnumBattleResultState.win;
    }

    /// <summary>Shows what is due before the unit goes on.</summary>
    private void release()
    {
        while (Array.Find(_holdingSteps, static step => GuideSystemUtils.isGuidable(step) && GuideMoments.isNow(step)) is > 0 and var step)
            show(step);
    }

    private UnitOperateData choose(BattleUnit unit)
    {
        foreach (var (step, skill) in _menuSteps)
        {
            if (!show(step))
                continue;
            if (step == _movesUp)
                return new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = unit.dyUnitData.rowNum - 1 };
            if (skill != _tapsSkill)
                return new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = unit.skillSMap.OrderBy(own => own.config.skillsort).ElementAt(skill - 1).cfgID };
        }
        return HeadlessBattle.choose(unit);
    }

    private void show(int[] steps)
    {
        foreach (int step in steps)
            show(step);
    }

    private bool show(int step)
    {
        if (!GuideMoments.isNow(step) || !GuideSystemUtils.tryEnterGuide(step, null, null))
            return false;
        shown.Add(step);
        EventGuideSetPassedData.create(step).dispatch();
        return true;
    }
}
