using Battle;

namespace Tarlo.Arena;

/// <summary>
/// The battle's screen without pictures: every message is over at once, and both players choose by chance. It has a loop of its own,
/// since calling back from within the battle would nest every turn in the one before.
/// </summary>
public sealed class HeadlessBattle : IBattleGUI
{
    /// <summary>A battle that isn't decided by then never will be.</summary>
    private const int _roundLimit = 400;

    private readonly BattleDriver _battle;
    private readonly Queue<BattleOperateMsg> _queue = [];
    private bool _isRoundOver;
    private bool _waitsForGuide;

    public HeadlessBattle(BattleDriver battle) => _battle = battle;

    /// <summary>Hears every message when it is its turn.</summary>
    public Action<BattleOperateMsg>? onMessage;

    /// <summary>Hears of each round's beginning, from 1.</summary>
    public Action<int>? onRound;

    /// <summary>Ends the battle undecided.</summary>
    public bool isStopped;

    /// <summary>Chooses for a unit of either player; by chance unless told otherwise.</summary>
    public Func<BattleUnit, UnitOperateData> chooser = choose;

    /// <summary>Goes through the tutorial's steps that hold a unit's turn.</summary>
    public Action releaser = static () => { };

    /// <summary>One of <see cref="EnumBattleResultState"/>; none if it wasn't decided.</summary>
    public int result { get; private set; }

    /// <summary>Share of the team's life that is left at the end.</summary>
    public float life { get; private set; }

    public int rounds { get; private set; }
    public int turns { get; private set; }

    /// <summary>Builds both sides and plays to the end. False if there is nothing to play.</summary>
    public bool play()
    {
        if (!_battle.battleUnitsInit(this))
            return false;
        giveAvatars();
        _battle.battleStart(BattleBeforeInfo.generateBeforeInfoByBattleType());
        while (result == EnumBattleResultState.none && rounds <= _roundLimit && !isStopped)
            step();
        return true;
    }

    private void step()
    {
        if (_queue.TryDequeue(out BattleOperateMsg? message))
        {
            onMessage?.Invoke(message);
            if (message is BattleUnitOnPlayCtrlMsg)
                operate(_battle.onUnitOperateFinish);
        }
        else if (_waitsForGuide)
        {
            _waitsForGuide = false;
            releaser();
            _battle.turnMgr.getCurrUnit()!.onEnterWaitInputState();
        }
        else if (_isRoundOver)
        {
            _isRoundOver = false;
            BattleDriverHandle.enterNextRound();
        }
        else if (_battle.isWaitingForOpponent)
            operate(operation => _battle.onOpponentOperate(operation));
        else
            _battle.turnMgr.unitLogicExecuteFinish();
    }

    private void operate(Action<UnitOperateData> carryOut) => carryOut(chooser(_battle.turnMgr.getCurrUnit()!));

    /// <summary>A skill if one can be cast, else a step or a rest.</summary>
    public static UnitOperateData choose(BattleUnit unit)
    {
        SList<int> skills = unit.getSpellableSkillInfos().getSpellableSkillCfgIDList();
        if (!skills.isEmpty())
            return new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = BattleSystemUtils.getRandomInList(skills) };
        OperateBtnInfos buttons = unit.getFunctionBtnInfos();
        var possible = new SList<int>();
        for (int button = EnumOperateFunctionialBtn.up; button <= EnumOperateFunctionialBtn.down; button++)
            if (buttons.getFunctionInfoByOperateKey(button)!.spellable)
                possible.add(button);
        int chosen = BattleSystemUtils.getRandomInList(possible);
        return chosen == EnumOperateFunctionialBtn.rest
            ? new UnitOperateData { operateType = EnumUnitOperate.rest }
            : new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = unit.dyUnitData.rowNum + chosen - EnumOperateFunctionialBtn.rest };
    }

    /// <summary>Only units with a card are asked.</summary>
    private void giveAvatars()
    {
        foreach (BattleUnit unit in _battle.units)
            if (unit.dyUnitData is { faction: EnumUnitFaction.player, unitAvatar: null })
                unit.setAvatar(NoCard.it);
    }

    // ---- the battle's calls ----

    public void switchBattleUnit(DYBattleUnitData unit)
    {
        turns++;
        _waitsForGuide = BattleSystemUtils.isGuideMode() && GuideSystemUtils.checkHeadListAnyGuidable();
    }

    public void onRoundBegin(int tick, SList<long> order)
    {
        rounds++;
        onRound?.Invoke(tick + 1);
    }

    public void onRoundEnd(int tick)
    {
        _isRoundOver = true;
        giveAvatars();
    }

    public void onReceiveOperateMsg(SQueue<BattleOperateMsg> messages)
    {
        while (!messages.isEmpty())
            _queue.Enqueue(messages.poll());
    }

    public void onUnitOperateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message) => _battle.onUnitOperateFinish(operate);

    public void onBattleEnd(int result)
    {
        this.result = result;
        BattleUnit[] team = [.. _battle.units.Where(unit => unit.dyUnitData.faction == EnumUnitFaction.player)];
        life = team.Sum(unit => unit.dyUnitData.hp) / team.Sum(unit => unit.getAdventureMaxHp());
    }

    private sealed class NoCard : IUnitAvatar
    {
        public static readonly NoCard it = new();

        public void showOperateBoard(bool[] operatableArray, SList<int> spellableSkillList, Action<UnitOperateData> operateFinish) { }
        public void loseFocus() { }
        public void getFocus() { }
        public void refreshNextUnit() { }
        public void bindBattleUnit(IBattleUnit unit) { }
    }
}
