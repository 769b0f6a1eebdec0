/*
 * Runs small trigger programs on a TriggerExecutor and compares what they print, and in which
 * frame, with an expected string. A test hands its rows to start, which loads them into
 * TriggerConfig and starts the executor; programs that listen to OnInit run at once, the others
 * when triggerEvent is called. Then play gathers the printed text and steps the frames.
 * GameC.trigger and TriggerConfig are static, so the constructor sets up the one and Dispose
 * empties the other.
 */
using System.Text;
using static TarloEngine.TriggerFunctionType;
using static Tarlo.Tests.TriggerCode;

namespace Tarlo.Tests;

/// <summary>In which order programs run, on an executor without a game.</summary>
public sealed class TriggerFlowTests : IDisposable
{
    /// <summary>
    /// Each step passes 30 to onFrame, so a wait ends at the next multiple of 30: Wait 100 takes
    /// four frames (120).
    /// </summary>
    private const int _frame = 30, _fire = 200;

    private readonly CountingExecutor _executor = new();
    private readonly LogCapture _log = new() { needError = false };

    /// <summary>
    /// Counts the events that are newly made; one that is taken from the pool again leaves the
    /// number as it was.
    /// </summary>
    private sealed class CountingExecutor : TriggerExecutor
    {
        public int events;

        protected override TriggerEvent toCreateEvent()
        {
            events++;
            return base.toCreateEvent();
        }
    }

    public TriggerFlowTests()
    {
        // A function's id is offSet plus its place in the list, so the one added here is 200. It
        // fires the event named by its first argument, in the middle of the running action.
        GameC.trigger = new TriggerControl();
        GameC.trigger.init();
        // A game's own function: an action that makes something happen.
        GameC.trigger.addFuncMaker(new TriggerFuncMaker
        {
            offSet = _fire,
            list = [TriggerFuncEntry.createVoid((executor, func, arg) => executor.triggerEvent(executor.getInt(func.args[0], arg)))],
        });
        _executor.construct();
    }

    public void Dispose()
    {
        TriggerConfig.setDic(new());
        TriggerConfig.afterReadConfigAll();
        _log.Dispose();
    }

    /// <summary>
    /// The rows must be in TriggerConfig before init, which picks group 1 of Guide, the group that
    /// trigger gives its rows.
    /// </summary>
    private void start(params TriggerConfigData[] rows)
    {
        var dic = new IntObjectMap<TriggerConfigData>();
        foreach (TriggerConfigData row in rows)
            dic.put(row.id, row);
        TriggerConfig.setDic(dic);
        TriggerConfig.afterReadConfigAll();
        _executor.init(TriggerGroupType.Guide, 1);
    }

    /// <summary>What was printed since the last time, with "|" for each frame that went by.</summary>
    private string play(int frames)
    {
        // The log is read before each frame and once after the last, so play(0) collects what has
        // run already without stepping a frame. Printed lines are removed once read; errors stay
        // in the log for the test to count.
        var played = new StringBuilder();
        for (int i = 0; ; i++)
        {
            played.Append(string.Concat(_log.lines.Where(line => line.level == SLogType.Normal).Select(line => line.text.Replace(" groupType:2 groupID:1", ""))));
            _log.lines.RemoveAll(line => line.level == SLogType.Normal);
            if (i == frames)
                return played.ToString();
            _executor.onFrame(_frame);
            played.Append('|');
        }
    }

    private static TriggerFuncData index => call(ConvertInt2Str, call(GetCurrentLoopIndex));
    private static TriggerFuncData less(string name, int than) => call(LessThanInt, call(GetSInt, name), than);
    /// <summary>
    /// An unset variable reads as 0, so the first count stores 1.
    /// </summary>
    private static TriggerFuncData count(string name) => call(SetSVar, name, call(Add1Int, call(GetSInt, name)));
    private static TriggerFuncData[] block(params TriggerFuncData[] actions) => actions;
    private static TriggerFuncData listOf(string name) => call(GetSVar, name);

    /// <summary>
    /// Name, actions and expected output, with eight bars for the eight frames. In "wait until", n
    /// becomes 1 at frame 3 (90, past the Wait of 70), but the condition is looked at each 60, so b
    /// comes at frame 4 (120). A Wait or WaitUtil of 0 doesn't go on in the frames that are left.
    /// BreakLoop directly inside an If block leaves the loop running, hence "aab". A sub-trigger
    /// has its own local variables, and a caller stops when RunTrigger meets failed conditions,
    /// while RunTriggerAbs skips them.
    /// </summary>
    public static TheoryData<string, TriggerFuncData[], string> programs => new()
    {
        { "if", [call(If, true, block(print("a")), block(print("b"))), call(If, false, block(print("c"))), call(If, false, block(), block(print("d"))), print("e")], "ade||||||||" },
        { "while", [call(While, less("n", 3), block(count("n"), print("a"))), print("b")], "aaab||||||||" },
        { "for", [call(ForLoop, 3, block(print(index))), call(ForLoop, 0, block(print("x"))), print("b")], "012b||||||||" },
        { "for in for", [call(ForLoop, 2, block(print("("), call(ForLoop, 2, block(print(index))), print(")"))), print("b")], "(01)(01)b||||||||" },
        { "foreach", [call(SetSVar, "l", call(CreateList)), call(ForeachList, listOf("l"), block(print("x"))), call(ListAdd, listOf("l"), "a"), call(ListAdd, listOf("l"), "b"), call(ForeachList, listOf("l"), block(print(call(GetCurrentListElement)))), print("c")], "abc||||||||" },
        { "break", [call(ForLoop, 5, block(print(index), call(BreakLoop), print("x"))), print(index), call(While, true, block(call(BreakLoop))), print("b")], "00b||||||||" },
        { "continue", [call(ForLoop, 3, block(print(index), call(ContinueLoop), print("x"))), call(While, less("n", 2), block(count("n"), call(ContinueLoop), print("x"))), print("b")], "012b||||||||" },
        { "break in if", [call(ForLoop, 2, block(call(If, true, block(call(BreakLoop), print("a"))))), print("b")], "aab||||||||" },
        { "break trigger", [call(ForLoop, 2, block(call(If, true, block(print("a"), call(BreakTrigger))))), print("x")], "a||||||||" },
        { "wait", [print("a"), call(Wait, 100), print("b"), call(ForLoop, 2, block(call(Wait, 30), print(index))), call(Wait, 0), print("x")], "a||||b|0|1||" },
        { "wait until", [call(WaitUtil, true, 60), print("a"), call(_fire, OnUnitMove), call(WaitUtil, call(Not, less("n", 1)), 60), print("b"), call(WaitUtil, call(Not, less("n", 2)), 0), print("x")], "a||||b||||" },
        { "sub-trigger", [print("a"), call(RunTrigger, 3), print("b"), call(RunTriggerAbs, 4), print("c")], "a(|)b!c|||||||" },
        { "sub-trigger whose conditions fail", [print("a"), call(RunTrigger, 4), print("x")], "a||||||||" },
        { "no such trigger", [call(RunTrigger, 9), print("a")], "a||||||||" },
        { "no such list", [call(ForeachList, listOf("none"), block(print("x"))), print("a")], "a||||||||" },
        { "local variables", [call(SetLocalVar, "v", "a"), call(If, true, block(print(call(GetLocalString, "v")))), call(RunTriggerAbs, 5), print(call(GetLocalString, "v"))], "a-a||||||||" },
        { "short circuit", [call(If, call(And, false, call(GetEventBoolArgs, 0)), block(print("x"))), call(If, call(Or, true, call(GetEventBoolArgs, 0)), block(print("a")))], "a||||||||" },
    };

    [Theory]
    [MemberData(nameof(programs), DisableDiscoveryEnumeration = true)]
    public void AProgramRunsInItsOrder(string name, TriggerFuncData[] actions, string expected)
    {
        // The condition is false, so this row prints its "!" through RunTriggerAbs but not through
        // RunTrigger.
        TriggerConfigData closed = trigger(4, OnSceneStart, print("!"));
        closed.conditions = [call(Not, true)];
        // Rows 3 to 5 listen to an event that isn't fired here, so they run just as sub-triggers.
        // Row 2 is started by the "wait until" program through _fire.
        start(trigger(1, OnInit, actions),
            trigger(2, OnUnitMove, call(Wait, 70), count("n"), call(Wait, 60), count("n")),
            trigger(3, OnSceneStart, print("("), call(Wait, 20), print(")")),
            closed,
            trigger(5, OnSceneStart, print("-"), print(call(GetLocalString, "v"))));
        Assert.Equal(expected, play(8));
        // The name of the row decides what is checked: one that starts with "no such" must leave
        // exactly one error, the others none.
        bool hasFailed = name.StartsWith("no such");
        Assert.Equal(hasFailed ? 1 : 0, _log.errors.Count);
        // What the executor can't run falls to the function of that name.
        Assert.Equal(hasFailed, _log.lines.Any(line => line.text.EndsWith(",need implement")));
    }

    [Fact]
    public void ALongLoopNeedsNoStack()
    {
        // All 100,000 rounds run inside start, each with a nested block and a sub-trigger. An
        // executor that called itself for each of them would overflow the stack.
        start(trigger(1, OnInit, call(While, less("n", 100_000), block(count("n"), call(If, true, block(call(RunTriggerAbs, 2))))), print("a")),
            trigger(2, OnSceneStart, count("m")));
        Assert.Equal("a", play(0));
        Assert.Equal(100_000, _executor.sVarDic.get("m"));
    }

    [Fact]
    public void TheHighestPriorityComesFirstAndEqualsHaveTheirPlace()
    {
        // Rows start closed, so that the test opens them itself and the order of opening is known.
        static TriggerConfigData row(int id, int priority)
        {
            TriggerConfigData row = trigger(id, OnSceneStart, print(id.ToString()));
            (row.priority, row.isOpen) = (priority, false);
            return row;
        }
        start(row(1, 5), row(2, 10), row(3, 1), row(4, 5), row(5, 5));
        for (int id = 1; id <= 5; id++)
            _executor.openTrigger(id);
        _executor.triggerEvent(OnSceneStart);
        // Row 2 has priority 10 and row 3 has 1. Rows 1, 4 and 5 share priority 5 and run in
        // reverse of their opening: 5, 4, 1.
        Assert.Equal("25413", play(0));
    }

    [Fact]
    public void AnEventReachesThoseWhoListenedWhenItWasFired()
    {
        TriggerConfigData late = trigger(3, OnSceneStart, print("3"));
        late.isOpen = false;
        // Priority 1 puts this row before row 2. The event it fires itself reaches row 3 alone,
        // since 1 and 2 are closed by then, and runs at once: "3" comes before ".". The outer
        // event still goes on to row 2, which was listening when it was fired, so the whole is
        // "13.2".
        TriggerConfigData first = trigger(1, OnSceneStart, print("1"), call(CloseTrigger, 1), call(CloseTrigger, 2), call(OpenTrigger, 3), call(_fire, OnSceneStart), print("."));
        first.priority = 1;
        start(first, trigger(2, OnSceneStart, print("2")), late);
        _executor.triggerEvent(OnSceneStart);
        Assert.Equal("13.2", play(0));
        _executor.triggerEvent(OnSceneStart);
        Assert.Equal("3", play(0));
    }

    [Fact]
    public void AnEventMustCarryWhatTheProgramNames()
    {
        TriggerConfigData row = trigger(1, OnUnitMove, print(call(ConvertInt2Str, call(GetEventIntArgs, 1))));
        // The 3 is what the first event argument must equal, type included: 3L and 4 are passed
        // over, as are missing arguments, and none of them is an error. Just [3, 2] runs and
        // prints its second argument.
        row.events = [call(OnUnitMove, 3)];
        start(row);
        foreach (object?[]? args in new object?[]?[] { null, [], [3L, 1], [4, 1], [3, 2] })
            _executor.triggerEvent(OnUnitMove, args);
        Assert.Equal("2", play(0));
        Assert.Empty(_log.errors);
        // A null first argument makes the comparison fail with a report, yet the program still
        // runs and prints 1.
        _executor.triggerEvent(OnUnitMove, [null, 1]);
        Assert.Equal("1", play(0));
        Assert.Contains("checkEventMatch出错", Assert.Single(_log.errors));
    }

    [Fact]
    public void AnIntervalComesAgainUntilItsTriggerIsClosed()
    {
        TriggerConfigData row = trigger(1, OnInterval, count("n"), print("a"), call(If, call(EqualsInt, call(GetSInt, "n"), 2), block(call(CloseTrigger, 1))));
        row.events = [call(OnInterval, 70)];
        TriggerConfigData never = trigger(2, OnInterval, print("x"));
        never.events = [call(OnInterval, 0)];
        start(row, never);
        // The 70 is reached at frame 3 (90) and counted anew from there, so the second comes at
        // frame 6 (180), not at frame 5 (150). A third would fall on frame 9, but the program has
        // closed itself at n = 2. An interval of 0 doesn't fire.
        Assert.Equal("|||a|||a||||", play(10));
    }

    [Fact]
    public void AProgramWhoseEventsAreBrokenIsPassedOver()
    {
        // An interval without its time, a null event and a null argument. The first two rows also
        // hold a good OnInit, which doesn't save them: one broken event drops the whole row, with
        // one error each, and the row after them still runs.
        TriggerFuncData[][] broken = [[call(OnInit), call(OnInterval)], [call(OnInit), null!], [new TriggerFuncData { id = OnInterval, args = [null!] }]];
        TriggerConfigData[] rows = [.. broken.Select((events, i) => trigger(i + 1, OnInit, print("x")))];
        for (int i = 0; i < rows.Length; i++)
            rows[i].events = broken[i];
        start([.. rows, trigger(rows.Length + 1, OnInit, print("a"))]);
        Assert.Equal("a|", play(1));
        Assert.Equal(rows.Length, _log.errors.Count);
    }

    [Fact]
    public void WhatAnEventHasStartedGoesBackToItsPoolInTheEnd()
    {
        TriggerConfigData closed = trigger(2, OnInit);
        closed.conditions = [call(Not, true)];
        // Each round waits less than a frame, then ends two sub-triggers deep at row 2, whose
        // conditions fail, so x isn't printed. The event must go back to the pool on this path
        // too: one event made has to do for all rounds.
        start(trigger(1, OnSceneStart, call(Wait, 20), call(RunTriggerAbs, 3), print("x")), closed, trigger(3, OnInit, call(ForLoop, 2, block(call(RunTrigger, 2)))));
        for (int i = 0; i < 5; i++)
        {
            _executor.triggerEvent(OnSceneStart);
            Assert.Equal("|", play(1));
        }
        Assert.Equal(1, _executor.events);
    }

    [Fact]
    public void ATraceTellsEveryAction()
    {
        // The switch is static, so it is on just while start runs the program and is off again
        // before the assert, which could throw.
        CommonSetting.needTriggerLog = true;
        start(trigger(1, OnInit, call(If, call(EqualsInt, 1, 1), block(call(SetSVar, "v", 2L)))));
        CommonSetting.needTriggerLog = false;
        Assert.Equal("runAction:,if,equalsInt(1, 1),{…}runAction:,setSVar,\"v\",2", play(0));
    }

    [Fact]
    public void NothingRunsBeforeTheStartAndAfterTheEnd()
    {
        start(trigger(1, OnSceneStart, print("a"), call(Wait, 20), print("x")), trigger(2, OnSceneStart, call(Wait, 20), print("x")));
        _executor.triggerEvent(OnSceneStart);
        // Both programs are waiting here. Dispose drops them, so no x follows, not even after the
        // next init, and the Scene group has no rows that could answer the event.
        _executor.dispose();
        _executor.triggerEvent(OnSceneStart);
        Assert.Equal("a||", play(2));
        _executor.init(TriggerGroupType.Scene, 1);
        _executor.triggerEvent(OnSceneStart);
        Assert.Equal("||", play(2));
    }
}
