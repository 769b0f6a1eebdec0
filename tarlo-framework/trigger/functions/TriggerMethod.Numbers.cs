/*
 * Provides arithmetic on int, long and float, conversions between kinds, text building, random
 * numbers and the clock. The int and long divisions test for the divisors 0 and −1 before they use
 * the operator, because both can throw in .NET. Float arithmetic needs no such guards, as it
 * yields infinity or NaN. The calculations use only their arguments, whereas randomInt,
 * randomRange and the time functions ask the executor that runs the call.
 */
namespace TarloEngine;

// Whole numbers wrap around and never fail: what has no result, such as a division by 0, has a fixed one.
internal static partial class TriggerMethod
{
    /// <summary>
    /// Past the greatest int the sum comes out negative: 2147483647 + 1 gives −2147483648.
    /// </summary>
    [TriggerFunction(36)] internal static int addInt(int a, int b) => a + b;
    [TriggerFunction(37)] internal static int subInt(int a, int b) => a - b;
    [TriggerFunction(38)] internal static int mulInt(int a, int b) => a * b;
    // The least number divided by −1 would throw; negated it wraps around.
    [TriggerFunction(39)] internal static int divInt(int a, int b) => b == 0 ? 0 : b == -1 ? -a : a / b;
    [TriggerFunction(40)] internal static int invertInt(int a) => -a;
    /// <summary>
    /// Division by 0 leaves all of a as the rest, so restInt(7, 0) is 7. For −1 the rest is 0 in
    /// any case, and answering it directly avoids the overflow of int.MinValue % -1. Otherwise the
    /// sign follows a: restInt(-7, 3) is −1.
    /// </summary>
    [TriggerFunction(41)] internal static int restInt(int a, int b) => b == 0 ? a : b == -1 ? 0 : a % b;
    /// <summary>
    /// int.MinValue has no positive counterpart and comes back unchanged, still negative; Math.Abs
    /// would throw for it.
    /// </summary>
    [TriggerFunction(42)] internal static int absInt(int a) => a < 0 ? -a : a;
    [TriggerFunction(43)] internal static int add1Int(int a) => a + 1;
    [TriggerFunction(44)] internal static int sub1Int(int a) => a - 1;

    [TriggerFunction(64)] internal static long addLong(long a, long b) => a + b;
    [TriggerFunction(65)] internal static long subLong(long a, long b) => a - b;
    [TriggerFunction(66)] internal static long mulLong(long a, long b) => a * b;
    /// <summary>
    /// Follows the same rules as divInt: divLong(5, 0) is 0, and long.MinValue divided by −1 stays
    /// long.MinValue.
    /// </summary>
    [TriggerFunction(67)] internal static long divLong(long a, long b) => b == 0 ? 0 : b == -1 ? -a : a / b;
    [TriggerFunction(68)] internal static long invertLong(long a) => -a;
    [TriggerFunction(69)] internal static long absLong(long a) => a < 0 ? -a : a;

    [TriggerFunction(54)] internal static float addFloat(float a, float b) => a + b;
    [TriggerFunction(55)] internal static float subFloat(float a, float b) => a - b;
    [TriggerFunction(56)] internal static float mulFloat(float a, float b) => a * b;
    /// <summary>
    /// Dividing by 0 isn't replaced by 0 as in divInt: 1 / 0 gives infinity and 0 / 0 gives NaN.
    /// </summary>
    [TriggerFunction(57)] internal static float divFloat(float a, float b) => a / b;
    [TriggerFunction(58)] internal static float invertFloat(float a) => -a;
    /// <summary>Takes an int as well.</summary>
    [TriggerFunction(59)] internal static float absFloat(object? a) => a is int number ? absInt(number) : MathF.Abs((float)a!);

    // ---- from one kind to another ----

    [TriggerFunction(45)] internal static int convertFloat2Int(float a) => float.IsInfinity(a) ? int.MinValue : int.CreateSaturating(a);
    /// <summary>
    /// Keeps the low 32 bits and doesn't clamp: 4294967297 becomes 1.
    /// </summary>
    [TriggerFunction(46)] internal static int convertLong2Int(long a) => (int)a;
    /// <summary>
    /// A float has 24 bits of precision, so larger ints may be rounded: 16777217 becomes 16777216.
    /// </summary>
    [TriggerFunction(62)] internal static float convertInt2Float(int a) => a;
    [TriggerFunction(63)] internal static float convertLong2Float(long a) => a;
    [TriggerFunction(70)] internal static long convertInt2Long(int a) => a;
    /// <summary>
    /// Drops the fraction, so 2.9 becomes 2. NaN becomes 0 and a finite value out of range stops at
    /// the nearest limit, but both infinities give long.MinValue, the positive one too.
    /// </summary>
    [TriggerFunction(71)] internal static long convertFloat2Long(float a) => float.IsInfinity(a) ? long.MinValue : long.CreateSaturating(a);

    // ---- texts ----

    [TriggerFunction(75)] internal static string addStr(string? a, string? b) => a + b;
    [TriggerFunction(76)] internal static string convertInt2Str(int a) => a.ToString();
    /// <summary>
    /// Formats by the current culture, so the decimal mark may be a comma on some devices.
    /// </summary>
    [TriggerFunction(77)] internal static string convertFloat2Str(float a) => a.ToString();
    [TriggerFunction(78)] internal static string convertLong2Str(long a) => a.ToString();
    [TriggerFunction(79)] internal static string convertBool2Str(bool a) => a.ToString();

    // ---- chance and the clock ----

    [TriggerFunction(34)] internal static bool randomBoolean() => MathUtils.randomBoolean();
    [TriggerFunction(51)] internal static int randomInt(TriggerExecutor executor, int range) => executor.randomInt(range);
    [TriggerFunction(52)] internal static int randomRange(TriggerExecutor executor, int start, int end) => executor.randomRange(start, end);
    [TriggerFunction(74)] internal static long getTimeMillis(TriggerExecutor executor) => executor.getTimeMillis();
    /// <summary>
    /// Strictly later: at exactly the given millisecond the answer is still false.
    /// </summary>
    [TriggerFunction(35)] internal static bool isTimeMillisPass(TriggerExecutor executor, long time) => executor.getTimeMillis() > time;
}
