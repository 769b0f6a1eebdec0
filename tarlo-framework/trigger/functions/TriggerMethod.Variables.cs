/*
 * Lets programs store and read values by key, and read the loop and event around a call. Executor
 * variables live in sVarDic and are seen by whatever uses the same executor, while local ones live
 * on the root of the current runner, so nested blocks share them. The typed getters fetch the
 * untyped value and pass it through valueOr. Event arguments bypass valueOr and have no default.
 */
namespace TarloEngine;

// A variable keeps the kind of its value: a long isn't read as an int. One without a value reads as the kind's default.
internal static partial class TriggerMethod
{
    // ---- of the executor ----

    [TriggerFunction(125)] internal static void setSVar(TriggerExecutor executor, string? key, object? value) => executor.sVarDic.put(key!, value);
    [TriggerFunction(126)] internal static void removeSVar(TriggerExecutor executor, string? key) => executor.sVarDic.remove(key!);
    [TriggerFunction(3)] internal static object? getSVar(TriggerExecutor executor, string? key) => executor.sVarDic.get(key!);
    [TriggerFunction(32)] internal static bool getSBoolean(TriggerExecutor executor, string? key) => valueOr(getSVar(executor, key), false);
    [TriggerFunction(47)] internal static int getSInt(TriggerExecutor executor, string? key) => valueOr(getSVar(executor, key), 0);
    [TriggerFunction(60)] internal static float getSFloat(TriggerExecutor executor, string? key) => valueOr(getSVar(executor, key), 0f);
    [TriggerFunction(72)] internal static long getSLong(TriggerExecutor executor, string? key) => valueOr(getSVar(executor, key), 0L);
    [TriggerFunction(80)] internal static string getSString(TriggerExecutor executor, string? key) => valueOr(getSVar(executor, key), "");
    /// <summary>Keeps another trigger's id.</summary>
    [TriggerFunction(112)] internal static void setSTrigger(TriggerExecutor executor, string? key, int cls) => setSVar(executor, key, cls);
    /// <summary>
    /// Trigger ids are plain ints in the same dictionary as the other variables, so a setSVar with
    /// the same key overwrites one.
    /// </summary>
    [TriggerFunction(113)] internal static int getSTrigger(TriggerExecutor executor, string? key) => getSInt(executor, key);

    // ---- of one run ----

    [TriggerFunction(127)] internal static void setLocalVar(TriggerArg arg, string? key, object? value) => arg.runner!.root.setLocalVar(key!, value);
    /// <summary>
    /// Without a runner this answers null, and the typed getters below then give their defaults.
    /// setLocalVar does need a runner and throws without one.
    /// </summary>
    [TriggerFunction(4)] internal static object? getLocalVar(TriggerArg arg, string? key) => arg.runner?.root.getLocalVar(key!);
    [TriggerFunction(33)] internal static bool getLocalBoolean(TriggerArg arg, string? key) => valueOr(getLocalVar(arg, key), false);
    [TriggerFunction(48)] internal static int getLocalInt(TriggerArg arg, string? key) => valueOr(getLocalVar(arg, key), 0);
    [TriggerFunction(61)] internal static float getLocalFloat(TriggerArg arg, string? key) => valueOr(getLocalVar(arg, key), 0f);
    [TriggerFunction(73)] internal static long getLocalLong(TriggerArg arg, string? key) => valueOr(getLocalVar(arg, key), 0L);
    [TriggerFunction(81)] internal static string getLocalString(TriggerArg arg, string? key) => valueOr(getLocalVar(arg, key), "");

    /// <summary>
    /// The cast unboxes and so wants the exact kind: a stored 5L read through getSInt throws
    /// InvalidCastException instead of becoming 5. The default stands in for null only, never for a
    /// value of another kind.
    /// </summary>
    private static T valueOr<T>(object? value, T none) => value == null ? none : (T)value;

    // ---- of the loop that a call stands in, and of the event ----

    [TriggerFunction(49)] internal static int getCurrentLoopIndex(TriggerArg arg) => arg.runner?.parent?.loop ?? 0;
    /// <summary>
    /// Looks just one level up, at the runner's parent, and uses that parent's loop counter as the
    /// index into its list. No parent gives null, but a parent must have a foreachList, because it
    /// is read without a check.
    /// </summary>
    [TriggerFunction(50)] internal static object? getCurrentListElement(TriggerArg arg) => arg.runner?.parent is { } loop ? loop.foreachList!.get(loop.loop) : null;

    /// <summary>
    /// A null argument throws here, as does one boxed as another kind such as long;
    /// getEventStringArgs lets null through.
    /// </summary>
    [TriggerFunction(128)] internal static int getEventIntArgs(TriggerArg arg, int index) => (int)getEventArg(arg, index)!;
    [TriggerFunction(129)] internal static bool getEventBoolArgs(TriggerArg arg, int index) => (bool)getEventArg(arg, index)!;
    [TriggerFunction(130)] internal static string? getEventStringArgs(TriggerArg arg, int index) => (string?)getEventArg(arg, index);
    [TriggerFunction(53)] internal static int getTriggerGMCommandIntArg(TriggerArg arg, int key) => getEventIntArgs(arg, key);

    /// <summary>
    /// Needs a run that was started by an event with arguments, and an index from 0 to below their
    /// number; anything else throws.
    /// </summary>
    private static object? getEventArg(TriggerArg arg, int index) => arg.evt!.args![index];
}
