/*
 * Queues the messages that the battle hands over and plays the one at the head, while the battle
 * itself waits. Each update executes the head once and removes it when its duration has passed; a
 * message without a duration stays until onUnitOperateFinish brings the player's choice. When the
 * queue runs empty, onBatchOver tells the battle that it may compute further, which leads to the
 * next batch. While nothing plays, updates serve a waiting tutorial step or follow the opponent.
 * The battle starts only when the state's locks have been given back.
 */
using Battle;

namespace TarloGame;

/// <summary>
/// Plays the battle's messages one after the other, each for its time, and lets the battle go on after the last. A whole action is
/// computed before its first message plays.
/// </summary>
public sealed class BattleCenterBattleStateObj(BaseBattleModelObj? modelObj) : BaseBattleCenterStateObj(modelObj), IBattleGUI
{
    /// <summary>What the battle is doing, by the kind of the message.</summary>
    private static readonly string[] _stageTexts =
    [
        "未开始", "等待开始行动", "等待玩家操作", "立绘显示", "释放技能", "技能触发（位移）", "未开始", "未开始", "技能触发（异常状态）", "单位死亡", "行动完成等待",
    ];

    /// <summary>
    /// The head is the message being played. It stays in the queue until it is over, so whatever
    /// arrives meanwhile lines up behind it.
    /// </summary>
    private readonly Queue<BattleOperateMsg> _operateMsgQueue = [];
    private bool _isQueueRunning;
    private int _operateTimer;
    /// <summary>
    /// Set when a tutorial turn begins with steps pending. The unit isn't opened for input from
    /// here until no step is offered any more.
    /// </summary>
    private bool _waitsForGuide;

    /// <summary>The time that this round's messages have taken.</summary>
    public int tRoundRunTime { get; private set; }

    private UIBattleCenterLogic screen => targetObject!;

    private BattleDriver battle => screen.battleDriver!;

    // ---- the state ----

    public override bool bindBattleGUI() => battle.battleUnitsInit(this);

    /// <summary>All stand in their places.</summary>
    public override void onUnLock()
    {
        base.onUnLock();
        // NormalModeBattleStateObj builds no units for a room that was already passed, so there is
        // nothing to start and the win is reported at once.
        if (AdventureSystemUtils.getCurRoomData()?.state == EnumAdventureRoomState.pass)
            onBattleEnd(EnumBattleResultState.win);
        else
            screen.startBattle();
    }

    public override void doUpdate(int delay)
    {
        base.doUpdate(delay);
        onUpdateMsgQueue(delay);
        // This also holds in the very update that ended the last message, before onBatchOver has
        // run.
        if (!_isQueueRunning)
            goOnWithoutMessages();
    }

    public override void doExit()
    {
        base.doExit();
        screen.hideBattleUIInfo();
    }

    // ---- playing ----

    private void onUpdateMsgQueue(int delay)
    {
        int stage = EnumUnitStageType.none;
        if (_isQueueRunning && _operateMsgQueue.TryPeek(out BattleOperateMsg? msg))
        {
            stage = msg.operateType;
            bool isTimed = msg.duration != BattleOperateMsg.UNTIL_RELEASED;
            if (isTimed)
            {
                _operateTimer += delay;
                tRoundRunTime += delay;
            }
            if (!msg.isExec)
            {
                // The head is looked at again in each update, so the mark keeps it from being
                // executed twice. It is set first, so it holds even if a handler fails.
                msg.isExec = true;
                execute(msg);
            }
            // At most one message is retired here per update. One with a duration of 0 is executed
            // and retired in the same pass.
            if (isTimed && _operateTimer >= msg.duration)
                onMsgHandleOver(msg);
        }
        if (!_isQueueRunning || stage == EnumUnitStageType.playCtrl)
            screen.refreshRoundNote();
        screen.refreshTiem(battle.isWaitingForOpponent ? whatWeWaitFor : getStageText(stage), tRoundRunTime);
    }

    private static bool isKnown(int kind) => kind > EnumUnitStageType.none && kind < _stageTexts.Length;

    private static string getStageText(int kind) => _stageTexts[isKnown(kind) ? kind : EnumUnitStageType.none];

    /// <summary>Told here and not by notices: on a bad line they would follow one another.</summary>
    private static string whatWeWaitFor =>
        !DYPvpData.shareData.networkState ? "正在重新连接" : PvpSystemUtils.isEnemyOnline() ? "等待对手操作" : "等待对手重连";

    private void execute(BattleOperateMsg message)
    {
        // An unknown kind is only logged: the switch below goes by the message's class, so the
        // message can still take effect.
        if (!isKnown(message.operateType))
            Ctrl.log("操作执行需要解析：" + message.operateType);
        else if (BattleDriver.openLog)
            Ctrl.log("[BattleCenterBattleStateObj] " + getStageText(message.operateType));
        switch (message)
        {
            case BattleUnitOnPlayCtrlMsg control:
                screen.onShowOperateBoard(control);
                break;
            case BattleInsertPortraitMsg portrait:
                screen.onInsertPortraitMsg(portrait);
                break;
            case UnitExecCmdMsg command:
                EventUnitExecCmdDataData.create(command).dispatch();
                break;
            case BattleBeSkillEffectMsg effect:
                EventSpriteSkillEffectDataData.create(effect).dispatch();
                break;
            case UnitRefreshVisualInfoMsg refresh:
                EventUnitRefreshVisualInfoData.create(refresh).dispatch();
                break;
            case UnitBuffStateChangeMsg buffs:
                EventBattleUnitBuffChangeData.create(buffs).dispatch();
                break;
            case UnitAbnormalStateChangeMsg states:
                EventBattleUnitAbnormalChangeData.create(states).dispatch();
                break;
            case BattleUnitOnDeadMsg dead:
                EventSpriteDeadData.create(dead.deadSerialIDs, dead.aliveSerialIDs, dead.needRefreshCoor, dead.duration).dispatch();
                break;
        }
    }

    /// <summary>A message has had its time, or its answer. Only the one that plays is taken away.</summary>
    private void onMsgHandleOver(BattleOperateMsg message)
    {
        // Both the timer and the player's answer lead here. An answer that comes late or twice
        // finds another head, or none, and must not remove a message that hasn't had its time.
        if (!_operateMsgQueue.TryPeek(out BattleOperateMsg? head) || head != message)
            return;
        // The excess isn't carried over: with updates of 200, a message of 500 ends at 600 and the
        // next one starts from 0.
        _operateTimer = 0;
        _operateMsgQueue.Dequeue();
        if (_operateMsgQueue.Count > 0)
            return;
        _isQueueRunning = false;
        // The last message of the batch decides which way onBatchOver takes for the whole batch.
        screen.after(1, () => onBatchOver(message.isBeforeBattle));
    }

    private void onBatchOver(bool isBeforeBattle)
    {
        if (battle is { mode: EnumBattleModeType.pvp, isRunning: true })
            ProfileGameHandler.updateProId(ProfileGameHandler.lastProId);
        if (isBeforeBattle)
            battle.battleStartConfirm();
        else
            battle.turnMgr.unitLogicExecuteFinish();
    }

    /// <summary>Nothing is left to play: a turn may wait for a step of the tutorial, or for the friend.</summary>
    private void goOnWithoutMessages()
    {
        // Asked anew in each update while the turn waits. The first refusal clears the flag, so
        // input is opened once, and the battle must have a current unit then.
        if (_waitsForGuide && !GuideSteps.offerForTurn())
        {
            _waitsForGuide = false;
            battle.turnMgr.getCurrUnit()!.onEnterWaitInputState();
        }
        else
            screen.followOpponent();
    }

    // ---- the battle's calls ----

    public void switchBattleUnit(DYBattleUnitData unit)
    {
        screen.refreshOnSwitchBattleUnit();
        _waitsForGuide = battle.mode == EnumBattleModeType.guide && GuideSystemUtils.checkHeadListAnyGuidable();
    }

    public void onRoundBegin(int tick, SList<long> order)
    {
        tRoundRunTime = 0;
        EventBattleRoundBeginData.create(tick, order).dispatch();
    }

    public void onRoundEnd(int tick)
    {
        EventBattleRoundEndData.create().dispatch();
        screen.onRoundEnd(tick);
    }

    public void onReceiveOperateMsg(SQueue<BattleOperateMsg> messages)
    {
        // Only an idle queue starts its clock anew. Messages added during play must not lengthen
        // the time of the one at the head.
        if (!_isQueueRunning)
            _operateTimer = 0;
        _isQueueRunning = true;
        // Empties the battle's own queue, so the caller finds nothing left in it afterwards.
        while (!messages.isEmpty())
            _operateMsgQueue.Enqueue(messages.poll());
        if (battle.mode == EnumBattleModeType.pvp)
            screen.countDuel();
    }

    /// <summary>An operation has been chosen: the action follows the message that waited for it.</summary>
    public void onUnitOperateFinish(UnitOperateData operate, BattleUnitOnPlayCtrlMsg message)
    {
        // The battle computes first, while the control message still holds the head. Messages
        // handed over during this call therefore stand behind it, and removing it moves on to
        // them. The other way round, the queue would run empty and the batch would be reported as
        // over too early.
        battle.onUnitOperateFinish(operate);
        onMsgHandleOver(message);
    }

    public void onBattleEnd(int result) => screen.onEndBattle(result);
}
