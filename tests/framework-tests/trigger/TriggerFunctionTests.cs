/*
 * Evaluates single functions with getObj and doActionFunc, without starting a program. The
 * constructor builds by hand what a running program would offer: event arguments, a loop in
 * progress, local variables and stored variables of several types. Two tables then feed the
 * theories: answers holds results that must come without an error, failures those that come with
 * one report and a default. xUnit makes a new instance for each case, so a row that removes
 * something from a collection doesn't disturb the next.
 */
using static TarloEngine.TriggerFunctionType;
using static Tarlo.Tests.TriggerCode;

namespace Tarlo.Tests;

/// <summary>What functions answer, on an executor without a game.</summary>
public class TriggerFunctionTests
{
    private readonly TriggerExecutor _executor = new();
    /// <summary>
    /// The functions for event arguments read these by index: 0 is an int, 1 a bool, 2 a string, 3
    /// a null, and 4 is already past the end.
    /// </summary>
    private readonly TriggerArg _run = new() { evt = new TriggerEvent { args = [7, true, "hey", null] } };

    public TriggerFunctionTests()
    {
        GameC.trigger = new TriggerControl();
        GameC.trigger.init();
        _executor.construct();
        // The loop and the local variable belong to the root, while the run's current runner is a
        // child without either. So GetCurrentLoopIndex, GetCurrentListElement and GetLocalString
        // must find them from inside a nested block. With loop at 1 the element is "second".
        var root = new TriggerActionRunner { arg = _run };
        root.root = root;
        root.startLoop(-1, new SList<object?> { "first", "second" });
        root.loop = 1;
        _run.runner = new TriggerActionRunner { arg = _run, root = root, parent = root };
        // The same number as int and as long: GetSInt reads the first, but fails on the second
        // instead of converting it.
        _executor.sVarDic.put("int", 5);
        _executor.sVarDic.put("long", 5L);
        _executor.sVarDic.put("list", new SList<object?> { 1, "a", 1L });
        // The null value matters: MapContains answers true for "empty", but MapRemove answers
        // false for it, as if nothing had been there.
        _executor.sVarDic.put("map", new SMap<object, object?> { { 1, "one" }, { "empty", null } });
        var set = new SSet<object>();
        set.add(1);
        _executor.sVarDic.put("set", set);
        root.setLocalVar("text", "local");
    }

    /// <summary>
    /// These are calls, not values. They look the variable up at each evaluation, so the rows can
    /// share them though each case has its own collections.
    /// </summary>
    private static readonly TriggerFuncData _nothing = call(GetSVar, "nothing"), _list = call(GetSVar, "list"), _map = call(GetSVar, "map"), _set = call(GetSVar, "set");

    /// <summary>
    /// Integer arithmetic doesn't throw: int.MaxValue + 1 wraps to int.MinValue, 7 / 0 is 0, the
    /// rest of 7 by 0 is 7, and int.MinValue / -1 stays int.MinValue. A float too large for an int
    /// becomes int.MaxValue, but positive infinity int.MinValue and NaN 0. EqualsFloat allows a
    /// small difference: 0.0000005 is equal, 0.0001 is not. Equals compares types too, so 1 and 1L
    /// differ. An int literal is accepted where a float is wanted, as in AbsFloat of -3.
    /// </summary>
    public static TheoryData<TriggerFuncData, object?> answers => new()
    {
        { call(And2, true, true, false), false },
        { call(Or2, false, false, true), true },
        { call(Not, call(IsNull, _nothing)), false },
        { call(TriggerFunctionType.Equals, _nothing, _nothing), true },
        { call(TriggerFunctionType.Equals, 1, 1L), false },
        { call(TriggerFunctionType.Equals, "ab", call(AddStr, "a", "b")), true },
        { call(EqualsString, _nothing, _nothing), false },
        { call(EqualsFloat, 0.1f, 0.1000005f), true },
        { call(EqualsFloat, 0.1f, 0.1001f), false },
        { call(CompareInt, 2, 1, CompareType.GreaterThan), true },
        { call(CompareInt, 2, 1, CompareType.LessThanOrEqual), false },
        { call(CompareInt, 2, 1, 6), false },
        { call(CompareFloat, float.NaN, 1f, CompareType.NotEqual), true },
        { call(CompareFloat, float.NaN, 1f, CompareType.LessThan), false },
        { call(GreaterThanOrEqualLong, 2L, 2L), true },

        { call(AddInt, int.MaxValue, 1), int.MinValue },
        { call(DivInt, 7, 0), 0 },
        { call(DivInt, -7, 2), -3 },
        { call(DivInt, int.MinValue, -1), int.MinValue },
        { call(RestInt, 7, 0), 7 },
        { call(RestInt, -7, 2), -1 },
        { call(RestInt, int.MinValue, -1), 0 },
        { call(AbsInt, int.MinValue), int.MinValue },
        { call(DivLong, long.MinValue, -1L), long.MinValue },
        { call(DivFloat, 1f, 0f), float.PositiveInfinity },
        { call(AbsFloat, -3), 3f },
        { call(AbsFloat, -1.5f), 1.5f },
        { call(ConvertFloat2Int, -3.9f), -3 },
        { call(ConvertFloat2Int, 3e10f), int.MaxValue },
        { call(ConvertFloat2Int, float.PositiveInfinity), int.MinValue },
        { call(ConvertFloat2Int, float.NaN), 0 },
        { call(ConvertFloat2Long, 1e30f), long.MaxValue },
        { call(ConvertLong2Int, (1L << 32) + 5), 5 },
        { call(AddStr, _nothing, "x"), "x" },
        { call(ConvertFloat2Str, 1.5f), "1.5" },
        { call(ConvertBool2Str, true), "True" },
        { call(TriggerFunctionType.RandomRange, 5, 5), -1 },
        { call(TriggerFunctionType.RandomInt, 0), 0 },

        { call(GetSInt, "int"), 5 },
        { call(GetSInt, "nothing"), 0 },
        { call(GetSString, "nothing"), "" },
        { call(GetLocalString, "text"), "local" },
        { call(GetLocalVar, "nothing"), null },
        { call(GetCurrentLoopIndex), 1 },
        { call(GetCurrentListElement), "second" },
        { call(GetEventIntArgs, 0), 7 },
        { call(GetEventBoolArgs, 1), true },
        { call(GetEventStringArgs, 3), null },

        { call(GetListSize, _list), 3 },
        { call(ListIndexOf, _list, 1L), 2 },
        { call(ListContains, _list, 2), false },
        { call(ListRemoveObj, _list, "a"), true },
        { call(ListIsEmpty, call(AsList, call(CreateList))), true },
        { call(AsList, _nothing), null },
        { call(MapContains, _map, "empty"), true },
        { call(MapRemove, _map, "empty"), false },
        { call(MapRemove, _map, 1), true },
        { call(SetContains, _set, 1), true },
        { call(SetRemove, _set, 2), false },
        // No value: the function isn't even called.
        { call(ListClear, _list), null },
    };

    [Theory]
    [MemberData(nameof(answers), DisableDiscoveryEnumeration = true)]
    public void AFunctionAnswers(TriggerFuncData func, object? expected)
    {
        using var log = new LogCapture();
        Assert.Equal(expected, _executor.getObj(func, _run));
        // An odd answer such as 7 / 0 = 0 is part of the contract and must not be reported.
        Assert.Empty(log.errors);
    }

    /// <summary>
    /// The default follows the type that the function answers: 0, false, "" or null. Where the
    /// failure strikes makes a difference: in AddInt(1L, 2) just the wrong argument turns into 0
    /// and the sum goes on, giving 2, while AddInt(1) lacks an argument and fails as a whole,
    /// giving 0. Event argument 4 is past the end and gives "" with a report; argument 3 is there
    /// but null, which answers allows.
    /// </summary>
    public static TheoryData<TriggerFuncData, object?, string> failures => new()
    {
        { call(GetSInt, "long"), 0, "getIntFuncValue出错" },
        { call(AddInt, 1), 0, "getIntFuncValue出错" },
        { call(AddInt, 1L, 2), 2, "不支持的数据类型,int,TriggerLongData" },
        { call(TriggerFunctionType.RandomInt, -1), 0, "getIntFuncValue出错" },
        { call(GetListSize, _nothing), 0, "getIntFuncValue出错" },
        { call(AsList, 1), null, "getObjectFuncValue出错" },
        { call(GetEventIntArgs, 1), 0, "getIntFuncValue出错" },
        { call(GetEventStringArgs, 4), "", "getStringFuncValue出错" },
        { call(MapContains, _map, _nothing), false, "key不能为空" },
        { call(UnitIsAlive), false, "未找到的方法类型,Boolean,136" },
        { call(count), null, "未注册trigger方法的返回值,161" },
        { call(-1), null, "getObj出错" },
    };

    [Theory]
    [MemberData(nameof(failures), DisableDiscoveryEnumeration = true)]
    public void AFunctionThatFailsIsReportedAndAnswersTheDefault(TriggerFuncData func, object? expected, string report)
    {
        using var log = new LogCapture { needError = false };
        Assert.Equal(expected, _executor.getObj(func, _run));
        // One failure must give one report, even when it happens inside a nested call.
        Assert.Contains(report, Assert.Single(log.errors));
    }

    [Fact]
    public void CollectionsKeepWhatAFailedActionLeaves()
    {
        using var log = new LogCapture { needError = false };
        var list = new SList<object?> { "a", "b" };
        _executor.sVarDic.put("list", list);
        // The order counts: after the add the list is a, b, c, so index 3 is just past its end.
        // That and -1 are reported and leave the list alone; then removing index 0 leaves b, c.
        foreach (TriggerFuncData action in new[] { call(ListAdd, _list, "c"), call(ListRemove, _list, 3), call(ListRemove, _list, -1), call(ListRemove, _list, 0) })
            _executor.doActionFunc(action, _run);
        Assert.Equal(["b", "c"], list.toArray());
        Assert.Equal(2, log.errors.Count);
    }

    [Fact]
    public void EveryFunctionHasItsNameAndKindAndOthersCanBeAdded()
    {
        TriggerControl functions = GameC.trigger;
        // Id 161 is one past the last name: unknown ids answer null for the name and 0 for the
        // type.
        Assert.Equal(("if", "getSTrigger", "unitAddHpPercent", null), (functions.getFuncName(1), functions.getFuncName(113), functions.getFuncName(160), functions.getFuncName(161)));
        Assert.Equal((0, STriggerObjectType.Int, TriggerObjectType.Dir, 0), (functions.getFuncReturnType(0), functions.getFuncReturnType(113), functions.getFuncReturnType(AddDir), functions.getFuncReturnType(161)));
        // The number of built-in functions, to be changed along with them.
        Assert.Equal(129, functions.getFuncMaker().list!.Count(entry => entry != null));
        // A later maker replaces the function at AddInt, while its null entry leaves the next
        // place as it was, so SubInt still gives 1 - 2 = -1.
        functions.addFuncMaker(new TriggerFuncMaker { offSet = AddInt, list = [TriggerFuncEntry.createInt((_, _, _) => 42), null] });
        Assert.Equal(42, _executor.getObj(call(AddInt, 1, 2), _run));
        Assert.Equal(-1, _executor.getObj(call(SubInt, 1, 2), _run));
    }
}
