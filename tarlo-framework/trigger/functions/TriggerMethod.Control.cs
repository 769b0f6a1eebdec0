/*
 * Holds the trigger functions that steer other programs and the flow of a run. openTrigger,
 * closeTrigger and print go straight to the executor. The others are here for their ids and
 * signatures, from which the function table is generated: their bodies only log a warning through
 * needImplement and then return normally. Changing a parameter here therefore changes what
 * programs must pass, even where the body does nothing.
 */
using System.Runtime.CompilerServices;

namespace TarloEngine;

internal static partial class TriggerMethod
{
    [TriggerFunction(114)] internal static void openTrigger(TriggerExecutor executor, int cls) => executor.openTrigger(cls);
    [TriggerFunction(115)] internal static void closeTrigger(TriggerExecutor executor, int cls) => executor.closeTrigger(cls);
    [TriggerFunction(120)] internal static void print(TriggerExecutor executor, string? str) => executor.print(str);

    // ---- the executor runs these itself: they change which action comes next ----

    [TriggerFunction(1)] internal static void @if(bool condition, TriggerFuncListData? then, TriggerFuncListData? other) => needImplement();
    /// <summary>
    /// A method gets its condition as one finished bool and couldn't test it again before the next
    /// round, so the argument has to be evaluated anew outside of it.
    /// </summary>
    [TriggerFunction(2)] internal static void @while(bool condition, TriggerFuncListData? body) => needImplement();
    [TriggerFunction(91)] internal static void foreachList(SList<object?>? list, TriggerFuncListData? body) => needImplement();
    [TriggerFunction(121)] internal static void forLoop(int loop, TriggerFuncListData? body) => needImplement();
    [TriggerFunction(122)] internal static void breakTrigger() => needImplement();
    [TriggerFunction(123)] internal static void breakLoop() => needImplement();
    [TriggerFunction(124)] internal static void continueLoop() => needImplement();
    [TriggerFunction(116)] internal static void runTrigger(int cls) => needImplement();
    [TriggerFunction(117)] internal static void runTriggerAbs(int cls) => needImplement();
    [TriggerFunction(118)] internal static void wait(int delay) => needImplement();
    [TriggerFunction(119)] internal static void waitUtil(bool condition, int checkDelay) => needImplement();

    // ---- for a guide that shows screens ----

    [TriggerFunction(134)] internal static void showUI(GuideTriggerExecutor executor, int key) => needImplement();
    [TriggerFunction(135)] internal static void hideUI(GuideTriggerExecutor executor, int key) => needImplement();

    private static void needImplement([CallerMemberName] string name = "") =>
        Ctrl.warnLog("function func_" + char.ToUpperInvariant(name[0]) + name[1..] + ",need implement");
}
