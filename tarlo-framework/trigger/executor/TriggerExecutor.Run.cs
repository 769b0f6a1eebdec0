namespace TarloEngine;

// How a run goes from action to action.
public partial class TriggerExecutor
{
    /// <summary>A trigger's only instance, made for its first use.</summary>
    public TriggerInstance? getInstance(int id)
    {
        if (_instanceDic.get(id) is { } known)
            return known;
        if (_configDic?.get(id) is not { } config)
        {
            warnLog("不该找不到配置", id);
            return null;
        }
        TriggerInstance instance = _instancePool.getOne();
        instance.config = config;
        _instanceDic.put(id, instance);
        return instance;
    }

    /// <summary>Runs a trigger, open or not, if its conditions hold. The runner, if there is one, goes on when the run has ended.</summary>
    public void runTrigger(int id, TriggerActionRunner? runner)
    {
        if (getInstance(id) is { } instance)
            runTrigger(instance, runner);
    }

    public void runTrigger(TriggerInstance instance, TriggerActionRunner? runner) => run(start(createArg(instance, null, runner), true));

    /// <summary>Runs a trigger whatever its conditions say.</summary>
    public void runTriggerAbs(int id, TriggerActionRunner? runner)
    {
        if (getInstance(id) is { } instance)
            run(start(createArg(instance, null, runner), false));
    }

    /// <summary>
    /// Takes one action after another until a runner waits or the run ends. Blocks and other triggers only change the runner,
    /// so that no loop is too long for the stack.
    /// </summary>
    private void run(TriggerActionRunner? runner)
    {
        while (runner != null && _configDic != null)
            runner = runNextAction(runner);
    }

    /// <summary>The runner of a new run; none if the trigger's conditions don't hold.</summary>
    private TriggerActionRunner? start(TriggerArg arg, bool needCheck)
    {
        if (needCheck && !checkConditions(arg))
        {
            TriggerActionRunner? caller = arg.parentRunner;
            releaseArg(arg);
            if (caller != null)
                abandon(caller);
            return null;
        }
        TriggerActionRunner runner = _actionRunnerPool.getOne();
        runner.initByTrigger(arg);
        return runner;
    }

    private bool checkConditions(TriggerArg arg)
    {
        foreach (TriggerFuncData condition in arg.instance.config.conditions)
            if (!getBooleanFuncValue(condition, arg))
                return false;
        return true;
    }

    /// <summary>Runs the next action, and answers who goes on.</summary>
    private TriggerActionRunner? runNextAction(TriggerActionRunner runner)
    {
        if (++runner.actionIndex >= runner.actions.Length)
            return completeCurrentAction(runner);
        TriggerFuncData action = runner.getCurrentAction();
        if (doAsyncActionFunc(action, runner.arg, out TriggerActionRunner? next))
            return next;
        doActionFunc(action, runner.arg);
        return runner;
    }

    /// <summary>The runner has come to the end of its list: a loop begins it again, else its parent or the run's caller goes on.</summary>
    private TriggerActionRunner? completeCurrentAction(TriggerActionRunner runner)
    {
        if (runner.parent == null)
            return endRun(runner.arg);
        if (!hasNextPass(runner, runner.parent))
            return leaveBlock(runner);
        runner.actionIndex = -1;
        return runner;
    }

    private bool hasNextPass(TriggerActionRunner body, TriggerActionRunner owner)
    {
        switch (body.childType)
        {
            case TriggerChildRunnerType.While:
                // The condition stands outside the body.
                body.arg.runner = owner;
                bool isOn = getBoolean(owner.getCurrentAction().args[0], body.arg);
                body.arg.runner = body;
                return isOn;
            case TriggerChildRunnerType.ForLoop:
                return ++owner.loop < owner.loopCount;
            case TriggerChildRunnerType.ForEachList:
                return ++owner.loop < owner.foreachList!.size();
            default:
                return false;
        }
    }

    private TriggerActionRunner leaveBlock(TriggerActionRunner runner)
    {
        TriggerActionRunner parent = runner.parent!;
        parent.endLoop();
        parent.arg.runner = parent;
        _actionRunnerPool.back(runner);
        return parent;
    }

    /// <summary>Ends a run wherever it is, and answers who has called it.</summary>
    private TriggerActionRunner? endRun(TriggerArg arg)
    {
        TriggerActionRunner? caller = arg.parentRunner;
        for (TriggerActionRunner? runner = arg.runner; runner != null;)
        {
            TriggerActionRunner? parent = runner.parent;
            _actionRunnerPool.back(runner);
            runner = parent;
        }
        releaseArg(arg);
        return caller;
    }

    /// <summary>Ends a run and all that wait for it.</summary>
    private void abandon(TriggerActionRunner runner)
    {
        for (TriggerActionRunner? at = runner; at != null;)
            at = endRun(at.arg);
    }

    private TriggerArg createArg(TriggerInstance instance, TriggerEvent? evt, TriggerActionRunner? parentRunner)
    {
        TriggerArg arg = _argPool.getOne();
        arg.instance = instance;
        arg.evt = evt;
        arg.runner = null;
        arg.parentRunner = parentRunner;
        if (evt != null)
            evt.refCount++;
        return arg;
    }

    private void releaseArg(TriggerArg arg)
    {
        if (arg.evt != null)
            releaseEvent(arg.evt);
        _argPool.back(arg);
    }
}
