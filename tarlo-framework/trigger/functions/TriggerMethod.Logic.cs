/*
 * Supplies the truth, equality and ordering functions of the trigger language, as pure static
 * methods that depend on their arguments alone. The compare functions take a CompareType number as
 * data and share one generic switch, while the greaterThan and lessThan families fix the operator
 * in the function itself. Floats take a separate path for equality, through MathUtils.floatEquals
 * instead of the == operator.
 */
using System.Numerics;

namespace TarloEngine;

/// <summary>The functions of the trigger language. One that throws is reported, and its caller goes on with a default.</summary>
internal static partial class TriggerMethod
{
    // Where a value is needed, the executor evaluates these four itself and stops as soon as the answer is known.
    [TriggerFunction(6)] internal static bool and(bool a, bool b) => a && b;
    [TriggerFunction(7)] internal static bool and2(bool a, bool b, bool c) => a && b && c;
    [TriggerFunction(8)] internal static bool or(bool a, bool b) => a || b;
    [TriggerFunction(9)] internal static bool or2(bool a, bool b, bool c) => a || b || c;

    [TriggerFunction(5)] internal static bool not(bool a) => !a;
    [TriggerFunction(15)] internal static bool isNull(object? a) => a == null;
    [TriggerFunction(16)] internal static bool notNull(object? a) => a != null;

    // ---- equality: numbers of different kinds are never equal ----

    [TriggerFunction(10)] internal static bool equals(object? a, object? b) => ObjectUtils.equals(a, b);
    [TriggerFunction(11)] internal static bool equalsInt(int a, int b) => a == b;
    /// <summary>
    /// compareFloat uses this too, so both ways of asking for float equality agree; a change here
    /// reaches its Equal and NotEqual modes.
    /// </summary>
    [TriggerFunction(12)] internal static bool equalsFloat(float a, float b) => MathUtils.floatEquals(a, b);
    [TriggerFunction(13)] internal static bool equalsLong(long a, long b) => a == b;
    /// <summary>
    /// A null text equals nothing, not even another null: equalsString(null, null) is false.
    /// Programs test for a missing text with isNull.
    /// </summary>
    [TriggerFunction(14)] internal static bool equalsString(string? a, string? b) => a != null && a == b;

    // ---- order ----

    [TriggerFunction(17)] internal static bool compareInt(int a, int b, int type) => compare(a, b, type);
    [TriggerFunction(19)] internal static bool compareLong(long a, long b, int type) => compare(a, b, type);

    /// <summary>
    /// Only equality and its opposite go through equalsFloat. The four order modes use the plain
    /// operators, so GreaterThanOrEqual can be false for two values that Equal accepts, if
    /// floatEquals takes them as the same while a is slightly less.
    /// </summary>
    [TriggerFunction(18)]
    internal static bool compareFloat(float a, float b, int type) => type switch
    {
        CompareType.Equal => equalsFloat(a, b),
        CompareType.NotEqual => !equalsFloat(a, b),
        _ => compare(a, b, type),
    };

    /// <summary>
    /// A type outside 0 to 5 answers false instead of throwing. For example, compareInt(3, 5, 4)
    /// picks LessThan and is true, while compareInt(3, 5, 6) is false.
    /// </summary>
    private static bool compare<T>(T a, T b, int type) where T : IComparisonOperators<T, T, bool> => type switch
    {
        CompareType.Equal => a == b,
        CompareType.NotEqual => a != b,
        CompareType.GreaterThan => a > b,
        CompareType.GreaterThanOrEqual => a >= b,
        CompareType.LessThan => a < b,
        CompareType.LessThanOrEqual => a <= b,
        _ => false,
    };

    [TriggerFunction(20)] internal static bool greaterThanInt(int a, int b) => a > b;
    [TriggerFunction(21)] internal static bool greaterThanOrEqualInt(int a, int b) => a >= b;
    [TriggerFunction(22)] internal static bool lessThanInt(int a, int b) => a < b;
    [TriggerFunction(23)] internal static bool lessThanOrEqualInt(int a, int b) => a <= b;
    /// <summary>
    /// If either side is NaN, all four float order functions answer false, so a false
    /// greaterThanFloat doesn't prove that lessThanOrEqualFloat is true.
    /// </summary>
    [TriggerFunction(24)] internal static bool greaterThanFloat(float a, float b) => a > b;
    [TriggerFunction(25)] internal static bool greaterThanOrEqualFloat(float a, float b) => a >= b;
    [TriggerFunction(26)] internal static bool lessThanFloat(float a, float b) => a < b;
    [TriggerFunction(27)] internal static bool lessThanOrEqualFloat(float a, float b) => a <= b;
    [TriggerFunction(28)] internal static bool greaterThanLong(long a, long b) => a > b;
    [TriggerFunction(29)] internal static bool greaterThanOrEqualLong(long a, long b) => a >= b;
    [TriggerFunction(30)] internal static bool lessThanLong(long a, long b) => a < b;
    [TriggerFunction(31)] internal static bool lessThanOrEqualLong(long a, long b) => a <= b;
}
