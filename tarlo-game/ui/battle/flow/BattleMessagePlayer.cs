/*
 * Runs a battle from a per-frame update. A pause after a round comes first, then the queued
 * messages, then a tutorial step that holds up the turn. Once all of these are through, the turn
 * manager is told that the action has been played, and it can hand over the next batch. If nothing
 * has been played since the last such report, the opponent is followed instead.
 */
using Battle;

namespace TarloGame;

/// <summary>Plays the battle's messages one after the other, and lets the battle go on after the last.</summary>
public sealed class BattleMessagePlayer(UIBattleCenterLogic screen, BattleDriver battle) : IBattleGUI
{
    private const int _roundPause = 600;

    private readonly Queue<BattleOperateMsg> _queue = [];
    private BattleOperateMsg? _current;
    private int _left;
    /// <summary>
    /// True from the arrival of a batch until its end has been reported, so each report answers
    /// something that was received.
    /// </summary>
    private bool _hasPlayed;
    private bool _waitsForGuide;
    private int _pause;
    private Action? _afterPause;

    /// <summary>Once a frame.</summary>
    public void update(int delay)
    {
        if (_afterPause != null)
        {
            if ((_pause -= delay) > 0)
                return;
            Action next = _afterPause;
            // Cleared before the call, because the next step may itself ask for a new pause.
            _afterPause = null;
            next();
            return;
        }
        while (_current != null || _queue.Count > 0)
        {
            if (_current == null)
            {
                _current = _queue.Dequeue();
                _left = _current.duration;
                screen.playMessage(_current);
            }
            // A message that waits for the player holds the queue until release sets the rest to
            // 0; the next update then ends it.
            if (_left == BattleOperateMsg.UNTIL_RELEASED || (_left -= delay) > 0)
                return;
            _current = null;
            // The following message starts in this same frame with its full time: one of 300 still
            // has 300 left.
            delay = 0;
        }
        if (_waitsForGuide)
        {
            if (GuideSteps.offerForTurn())
                return;
            _waitsForGuide = false;
            battle.turnMgr.getCurrUnit()!.onEnterWaitInputState();
            return;
        }
        if (!_hasPlayed)
        {
            screen.followOpponent();
            return;
        }
        // Cleared before the call: if the turn manager hands over a new batch within it, the flag
        // that batch sets must survive.
        _hasPlayed = false;
        battle.turnMgr.unitLogicExecuteFinish();
    }

    /// <summary>The player has chosen: the action is computed and follows the message that waited.</summary>
    public void release(UnitOperateData operate)
    {
        // Computed before the wait is lifted, so the action's messages are queued by the time the
        // control message ends.
        battle.onUnitOperateFinish(operate);
        _left = 0;
    }

    private void wait(int milliseconds, Action then) => (_pause, _afterPause) = (BattleDriverHandle.getTime(milliseconds), then);

    // ---- the battle's calls ----

    public void switchBattleUnit(DYBattleUnitData unit)
    {
        screen.field.refreshOnSwitchBattleUnit();
        // The turn waits for the tutorial's steps about it.
        _waitsForGuide = BattleSystemUtils.isGuideMode() && GuideSystemUtils.checkHeadListAnyGuidable();
    }

    public void onRoundBegin(int tick, SList<long> order)
    {
        screen.showRound(tick + 1);
        EventBattleRoundBeginData.create(tick, order).dispatch();
    }

    public void onRoundEnd(int tick)
    {
        screen.bringReplacements();
        wait(_roundPause, BattleDriverHandle.enterNextRound);
    }

    public void onReceiveOperateMsg(SQueue<BattleOperateMsg> messages)
    {
        while (!messages.isEmpty())
            _queue.Enqueue(messages.poll());
        _hasPlayed = true;
    }

    public void onUnitOperateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message) => release(operate);

    public void onBattleEnd(int result)
    {
        bool isWon = result == EnumBattleResultState.win;
        if (isWon)
            screen.bookRewards();
        screen.units.loserFactionDie(result, screen.ifThere(() => screen.onBattleEnd(isWon)));
    }
}
