/*
 * Dispatches one action of a run and decides which runner takes the following step. runNextAction
 * tries doAsyncActionFunc first, whose switch handles blocks, loops, calls of other triggers and
 * waits by changing next instead of recursing. On false the same action goes to doActionFunc,
 * which looks it up in the function table. A null next stops the loop in run: the run has ended,
 * or its runner stands in _timeRunners until tickRunners takes it on.
 */
namespace TarloEngine;

// The actions that decide which one comes next, and the way to all others.
public partial class TriggerExecutor
{
    /// <summary>Runs an action that changes the order. False if it is an ordinary one, or has failed: then its function says so.</summary>
    /// <param name="next">Who goes on; nobody if the run waits.</param>
    public bool doAsyncActionFunc(TriggerFuncData func, TriggerArg arg, out TriggerActionRunner? next)
    {
        next = arg.runner;
        try
        {
            if (CommonSetting.needTriggerLog)
                log("runAction:", _functions.getFuncName(func.id), func.args.Select(describe).ToArray());
            return toDoAsyncActionFunc(func, arg, ref next);
        }
        catch (Exception e)
        {
            // runNextAction doesn't read next after false, so a half-done change of it has no
            // effect.
            throwError("doAsyncActionFunc出错", e);
            return false;
        }
    }

    /// <summary>A call as one would write it down.</summary>
    private string describe(TriggerObjData value) => value switch
    {
        TriggerFuncData func => _functions.getFuncName(func.id) + "(" + string.Join(", ", func.args.Select(describe)) + ")",
        TriggerFuncListData => "{…}",
        TriggerStringData literal => '"' + literal.value + '"',
        TriggerBooleanData literal => literal.value.ToString(),
        TriggerIntData literal => literal.value.ToString(),
        TriggerLongData literal => literal.value.ToString(),
        TriggerFloatData literal => literal.value.ToString(),
        _ => value.getDataClassName(),
    };

    /// <summary>
    /// Exceptions stop here, so runNextAction still hands back the same runner and the run goes on
    /// with the next action.
    /// </summary>
    public void doActionFunc(TriggerFuncData func, TriggerArg arg)
    {
        try
        {
            toDoActionFunc(func, arg);
        }
        catch (Exception e)
        {
            throwError("doActionFunc出错", e);
        }
    }

    protected virtual void toDoActionFunc(TriggerFuncData func, TriggerArg arg)
    {
        // Without an entry the result is null, which differs from true just as false does, so both
        // are reported.
        if (getEntry(func)?.doEver(this, func, arg) != true)
            throwError("未找到的方法类型,void", func.id);
    }

    /// <param name="next">At first the current runner, which goes on unless the action names another.</param>
    protected virtual bool toDoAsyncActionFunc(TriggerFuncData func, TriggerArg arg, ref TriggerActionRunner? next)
    {
        TriggerActionRunner runner = arg.runner!;
        TriggerObjData[] args = func.args;
        switch (func.id)
        {
            case TriggerFunctionType.If:
                if (getBoolean(args[0], arg))
                    next = enter(TriggerChildRunnerType.If, args[1], runner);
                else if (args.Length > 2)
                    next = enter(TriggerChildRunnerType.If, args[2], runner);
                return true;
            case TriggerFunctionType.While:
                // Decides only the first pass; hasNextPass reads args[0] again before each further
                // one.
                if (getBoolean(args[0], arg))
                    next = enter(TriggerChildRunnerType.While, args[1], runner);
                return true;
            case TriggerFunctionType.ForLoop:
                // The count is read once, before the first pass. A failed value reads as 0 and
                // skips the block.
                if (getInt(args[0], arg) is > 0 and var count)
                {
                    // Comes before startLoop, so a block of the wrong type throws while the loop
                    // state is still untouched.
                    next = enter(TriggerChildRunnerType.ForLoop, args[1], runner);
                    runner.startLoop(count);
                }
                return true;
            case TriggerFunctionType.ForeachList:
                if (getList(args[0], arg) is var list && !list!.isEmpty())
                {
                    next = enter(TriggerChildRunnerType.ForEachList, args[1], runner);
                    // The loop state belongs to the owner, not to the body's runner. hasNextPass
                    // compares with the list's current size, not with this count, so a list that
                    // the body shortens ends sooner.
                    runner.startLoop(-1, list);
                }
                return true;
            case TriggerFunctionType.BreakLoop:
                // The parent's index still stands on the action that opened the block, so the run
                // goes on behind it.
                if (checkLoop(runner, "breakLoop时，不是循环"))
                    next = leaveBlock(runner);
                return true;
            case TriggerFunctionType.ContinueLoop:
                if (checkLoop(runner, "continueLoop时，不是循环"))
                    next = completeCurrentAction(runner);
                return true;
            case TriggerFunctionType.BreakTrigger:
                // Gives the run's runners and its arg back to their pools, so arg must not be read
                // after this.
                next = endRun(arg);
                return true;
            case TriggerFunctionType.RunTrigger:
                // If the conditions don't hold, start also ends this run and all that wait for it,
                // and next is null.
                next = startOther(getInt(args[0], arg), runner, true);
                return true;
            case TriggerFunctionType.RunTriggerAbs:
                next = startOther(getInt(args[0], arg), runner, false);
                return true;
            case TriggerFunctionType.Wait:
                next = wait(TriggerActionTimerType.Wait, getInt(args[0], arg), runner);
                return true;
            case TriggerFunctionType.WaitUtil:
                // args[1] is the time between two looks, not a limit: with 300, tickRunners tests
                // args[0] after 300 ms and, while it is false, sets currentTime back to 300.
                if (!getBoolean(args[0], arg))
                    next = wait(TriggerActionTimerType.WaitUtil, getInt(args[1], arg), runner);
                return true;
            default:
                return false;
        }
    }

    private TriggerActionRunner enter(int type, TriggerObjData block, TriggerActionRunner parent)
    {
        var list = (TriggerFuncListData)block;
        TriggerActionRunner runner = _actionRunnerPool.getOne();
        runner.initByAction(type, list, parent);
        return runner;
    }

    private bool checkLoop(TriggerActionRunner runner, string warning)
    {
        if (!runner.isInLoop())
            warnLog(warning);
        return runner.isInLoop();
    }

    /// <summary>
    /// An unknown id throws before an arg is taken from the pool; the caller then goes on with its
    /// next action.
    /// </summary>
    private TriggerActionRunner? startOther(int id, TriggerActionRunner caller, bool needCheck) =>
        start(createArg(getInstance(id) ?? throw new KeyNotFoundException("trigger " + id), null, caller), needCheck);

    private TriggerActionRunner? wait(int type, int time, TriggerActionRunner runner)
    {
        runner.timerType = type;
        // With 500 and frames of 200 ms, currentTime goes to 300, 100 and -100, and the runner
        // goes on in the third frame.
        runner.timeMax = runner.currentTime = time;
        addTimeRunner(runner);
        return null;
    }
}
