namespace TarloEngine;

/// <summary>What a runner waits for.</summary>
public static class TriggerActionTimerType
{
    public const int Wait = 1;
    public const int WaitUtil = 2;
}

/// <summary>What a block belongs to.</summary>
public static class TriggerChildRunnerType
{
    public const int If = 1;
    public const int While = 2;
    public const int ForLoop = 3;
    public const int ForEachList = 4;
}

/// <summary>Where a run is in one list of actions: the trigger's own, or that of a block.</summary>
public class TriggerActionRunner : PoolObject
{
    public TriggerArg arg = null!;
    public TriggerFuncData[] actions = [];
    public int actionIndex;
    /// <summary>The runner of the trigger's own list.</summary>
    public TriggerActionRunner root = null!;
    /// <summary>The runner whose current action this block is; none for the root.</summary>
    public TriggerActionRunner? parent;
    /// <summary>One of <see cref="TriggerChildRunnerType"/>; 0 for the root.</summary>
    public int childType;

    // The loop that is this runner's current action. Its body reads them here.
    public int loopCount;
    public int loop;
    public SList<object?>? foreachList;

    // The wait that is this runner's current action.
    public int timerType;
    public int timeMax;
    public int currentTime;

    private SMap<string, object?>? _localVarDic;

    public TriggerActionRunner() => clear();

    public override void clear()
    {
        arg = null!;
        actions = [];
        root = null!;
        parent = null;
        actionIndex = -1;
        childType = timerType = timeMax = currentTime = 0;
        endLoop();
        _localVarDic?.clear();
    }

    public void initByTrigger(TriggerArg arg)
    {
        this.arg = arg;
        root = this;
        actions = arg.instance.config.actions;
        arg.runner = this;
    }

    public void initByAction(int type, TriggerFuncListData list, TriggerActionRunner parentRunner)
    {
        arg = parentRunner.arg;
        root = parentRunner.root;
        parent = parentRunner;
        childType = type;
        actions = list.funcList;
        arg.runner = this;
    }

    public TriggerFuncData getCurrentAction() => actions[actionIndex];

    /// <summary>Whether the run can leave or repeat this block at any action.</summary>
    public bool isInLoop() => childType is TriggerChildRunnerType.While or TriggerChildRunnerType.ForLoop;

    public void startLoop(int count, SList<object?>? list = null)
    {
        loopCount = count;
        loop = 0;
        foreachList = list;
    }

    public void endLoop() => startLoop(-1);

    // ---- variables of the run, which lie in its root ----

    public object? getLocalVar(string name) => _localVarDic?.get(name);

    public void setLocalVar(string name, object? value) => (_localVarDic ??= new SMap<string, object?>()).put(name, value);
}
