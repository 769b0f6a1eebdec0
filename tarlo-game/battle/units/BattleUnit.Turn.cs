namespace Battle;

// A unit's turn: waiting for an operation, then carrying all of it out at once.
public sealed partial class BattleUnit
{
    private const int _firstRow = 1, _lastRow = 3;

    private static int moveTime => BattleUnitHandle.moveTime;
    private static int restTime => BattleDriverHandle.getTime(GConstant.resttime);

    /// <summary>A round begins for everybody; nothing changes for a unit yet.</summary>
    internal void roundStart() { }

    internal void unitRoundStart()
    {
        onUnitRoundStartHandle?.Invoke();
        onGetFocus();
    }

    internal void unitRoundEnd() => onLoseFocus();

    /// <summary>The unit comes after the present one.</summary>
    internal void nextUnitTrigger() => onRefreshNextUnit();

    /// <summary>The round is over for everybody.</summary>
    internal void roundEnd()
    {
        foreach (SkillObj skill in skillSMap)
            skill.roundEnd();
    }

    /// <summary>Begins the turn: a monster acts, a player's unit asks, an opponent's waits.</summary>
    public void onEnterWaitInputState()
    {
        BattleDriverHandle.addMsgAboutDelayTimeBeforeMonsterAction();
        if (isComa())
        {
            SList<BattleUnit> standing = BattleDriverHandle.getStillAliveUnits();
            executeActionEnd();
            endTurn(standing);
            return;
        }
        dyUnitData.operateState = EnumUnitOperateStage.waitInput;
        if (BattleDriver.openLog && (isMonster || dyUnitData.faction == EnumUnitFaction.player))
            Ctrl.log(isMonster ? "##LOG##怪物执行操作" : "##LOG##玩家执行操作");
        if (isMonster)
        {
            UnitOperateData plan = dyUnitData.AIOperate ?? new UnitOperateData();
            onUnitOperateFinish(plan);
            dyUnitData.AIOperate = null;
        }
        else if (dyUnitData.faction == EnumUnitFaction.player && dyUnitData.unitAvatar != null)
        {
            BattleDriverHandle.addMsgAboutPlayerCtrlTime(this, getFunctionBtnInfos(), getSpellableSkillInfos());
            BattleDriverEventHandle.dispatchFinishEvent();
        }
    }

    /// <summary>Carries out what was chosen, if the unit waits for it.</summary>
    public void onUnitOperateFinish(UnitOperateData operate)
    {
        if (dyUnitData.operateState == EnumUnitOperateStage.waitInput)
            onEnterExecuteState(operate);
    }

    private void onEnterExecuteState(UnitOperateData operate)
    {
        dyUnitData.operateState = EnumUnitOperateStage.execute;
        SList<BattleUnit> standing = BattleDriverHandle.getStillAliveUnits();
        // Its own skill may replace a monster's plan.
        var (type, row, skill) = (operate.operateType, operate.moveToRowNum, operate.skillCfgId);
        switch (type)
        {
            case EnumUnitOperate.move:
                executeMoveCmd(row);
                break;
            case EnumUnitOperate.spellSkill when getSkillObjByCfgID(skill) is { } own:
                executeSpellCmd(own);
                break;
            case EnumUnitOperate.rest:
                executeRestCmd();
                break;
            default:
                Ctrl.errorLog("操作类型无效： " + type);
                break;
        }
        endTurn(standing);
    }

    private static void endTurn(SList<BattleUnit> standing)
    {
        BattleUnitHandle.bury(standing);
        BattleDriverHandle.addMsgAboutDelayTimeAfterMonsterAction();
        BattleDriverEventHandle.dispatchFinishEvent();
    }

    private void executeMoveCmd(int toRowNum)
    {
        int dir = toRowNum - dyUnitData.rowNum;
        var movers = new SList<BattleUnit>(1) { this };
        SList<long> floating = BattleUnitHandle.getFloatUnitSerialIDs(movers, dir);
        resetElement();
        SMap<long, BattleSkillSpecialMoveData> moves = BattleUnitHandle.changeUnitsMoveData(movers, dir);
        BattleDriverEventHandle.dispatchUnitMoveEvent();
        executeActionEnd();
        BattleDriverHandle.addMsgList(new UnitExecCmdMsg
        {
            operateType = EnumUnitStageType.execOperate,
            execCmdType = EnumUnitOperate.move,
            unitSerialID = serialID,
            dir = dir,
            moveDatas = moves,
            floatUnitSerialIDs = floating,
            duration = moveTime,
        });
    }

    private void executeRestCmd()
    {
        float amount = reverseVitByRest();
        executeActionEnd();
        BattleDriverHandle.addMsgList(new UnitExecCmdMsg
        {
            operateType = EnumUnitStageType.execOperate,
            execCmdType = EnumUnitOperate.rest,
            unitSerialID = serialID,
            restCmdData = new RestCmdResultData { reverseVit = amount },
            duration = restTime,
        });
    }

    private void executeSpellCmd(SkillObj skill)
    {
        BattleDriverHandle.addMsgAboutInsertPortrait(this, skill.cfgID);
        onUnitSpellSkillHandle?.Invoke(skill);
        if (BattleDriverHandle.isDuel)
            skill.spellSkillPvPMode();
        else
            skill.spellSkill();
        skill.enterCoolingDown();
    }

    /// <summary>The unit's states and buffs lose a round; once in each of its turns.</summary>
    internal void executeActionEnd()
    {
        stateCtrl.reduceAbnoramlRemainRound();
        buffCtrl.reducebuffRemainRound();
    }
}
