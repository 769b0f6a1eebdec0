using System.Numerics;
using Rect = Tarlo.Host.Rect;
using Vector2 = Tarlo.Host.Vector2;
using Vector3 = Tarlo.Host.Vector3;

namespace TarloEngine;

/// <summary>Numbers, and the game's one shared source of chance.</summary>
public static partial class MathUtils
{
    public const float fPI = 3.1415927f;
    public const float fPI2 = 6.2831855f;
    public const float fPI_half = 1.5707964f;
    public const float RadToDeg = 57.295776f;
    public const float DegToRad = 0.017453292f;

    private static readonly Lock _lock = new();
    private static Random _rand = new();

    // ---- chance ----

    /// <summary>Gives the shared generator a seed, so that a whole run can be repeated.</summary>
    public static void setSeed(int seed)
    {
        lock (_lock)
            _rand = new Random(seed);
    }

    /// <summary>From 0 to int.MaxValue − 1.</summary>
    public static int randomInt()
    {
        lock (_lock)
            return _rand.Next();
    }

    /// <summary>From 0 up to, not including, n.</summary>
    public static int randomInt(int n)
    {
        lock (_lock)
            return _rand.Next(n);
    }

    /// <summary>From 0 up to, not including, 1.</summary>
    public static double random()
    {
        lock (_lock)
            return _rand.NextDouble();
    }

    public static float randomFloat() => (float)random();
    public static long randomLong() => randomInt();
    public static bool randomBoolean() => random() >= 0.5;

    /// <summary>From start up to, not including, end; −1 for an empty range.</summary>
    public static int randomRange(int start, int end) => start < end ? start + randomInt(end - start) : -1;

    /// <summary>From start to end, both included.</summary>
    public static int randomRange2(int start, int end) => randomRange(start, end + 1);

    public static float randomRangeF(float start, float end) => start < end ? (end - start) * randomFloat() + start : 0;

    /// <summary>A value moved by up to an offset, down or up.</summary>
    public static int randomOffSet(int value, int offset) => value + randomInt(2 * offset) - offset;
    public static float randomOffSetF(float value, float offset) => value - offset + randomFloat() * 2 * offset;

    /// <summary>A value changed by up to so many thousandths.</summary>
    public static int randomOffSetPercent(int value, int offset) => (int)(value * (1 + (randomInt(2 * offset) - offset) / 1000f));

    /// <summary>True in prob of max cases.</summary>
    public static bool randomProb(int prob, int max) => prob >= max || prob >= 1 && randomFloat() < (float)prob / max;

    /// <summary>True in so many of a thousand cases.</summary>
    public static bool randomProb(int prob) => randomProb(prob, 1000);

    public static float randomDirection() => randomRangeF(-fPI, fPI);

    // ---- whole numbers ----

    public static bool isPowerOf2(int n) => (n & (n - 1)) == 0;
    public static int log2(int n) => n < 1 ? 0 : BitOperations.Log2((uint)n);
    public static int numberOfLeadingZeros(uint n) => BitOperations.LeadingZeroCount(n);
    public static int getIntBitNum(uint n) => 32 - numberOfLeadingZeros(n);

    /// <summary>The number itself if it is 0 or a power of two, else the next power of two above it.</summary>
    public static int getPowerOf2(int n) => checked((int)BitOperations.RoundUpToPowerOf2((uint)n));

    /// <summary>The remainder with the sign of b.</summary>
    public static int absMod(int a, int b) => a - b * (int)MathF.Floor((float)a / b);
    public static float absMode(float a, float b) => a - MathF.Truncate(MathF.Floor(a / b)) * b;

    public static int intCompare(int x, int y) => x.CompareTo(y);
    public static int longCompare(long x, long y) => x.CompareTo(y);
    public static int doubleCompare(double x, double y) => x < y ? -1 : x == y ? 0 : 1;
    public static bool sameSymbol(int a, int b) => a < 0 == b < 0;

    public static int clamp(int value, int min, int max) => value < min ? min : value > max ? max : value;
    public static float clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    public static double clamp(double value, double min, double max) => value < min ? min : value > max ? max : value;

    // ---- fractions, angles and places ----

    public static bool floatEquals(float a, float b) => a == b || MathF.Abs(a - b) < 0.000001f;
    public static bool doubleIsFinite(double d) => double.IsFinite(d);
    public static bool floatIsFinite(float f) => float.IsFinite(f);

    /// <summary>Turns a radian into 0 to 2π.</summary>
    public static float cutRadian(float r)
    {
        while (r < 0)
            r += fPI2;
        while (r > fPI2)
            r -= fPI2;
        return r;
    }

    /// <summary>Turns a radian into −π to π.</summary>
    public static float directionCut(float d) => wrap(d, fPI);

    /// <summary>Turns degrees into −180 to 180.</summary>
    public static float angleCut(float a) => wrap(a, 180);

    public static float directionInverse(float d) => directionCut(d + fPI);
    public static float directionToAngle(float d) => angleCut(d * RadToDeg);
    public static float angleToDirection(float a) => directionCut(a * DegToRad);

    /// <summary>The way from one direction to another, in degrees.</summary>
    public static float getDirectionD(float d0, float d1) => angleCut(d1 - d0);
    public static float getDirectionDAbs(float d0, float d1) => MathF.Abs(getDirectionD(d0, d1));

    public static float distanceBetweenPoint(Vector2 a, Vector2 b) => distanceBetweenPoint(a.x, a.y, b.x, b.y);
    public static float distanceBetweenPoint(float x0, float y0, float x1, float y1) => MathF.Sqrt((x1 - x0) * (x1 - x0) + (y1 - y0) * (y1 - y0));

    /// <summary>Moves a place to the nearest one inside a rectangle.</summary>
    public static void makePosInRect(ref Vector2 pos, Rect rect) =>
        pos = new Vector2(Math.Min(Math.Max(pos.x, rect.x), rect.xMax), Math.Min(Math.Max(pos.y, rect.y), rect.yMax));

    public static void copyVec3(ref Vector3 target, Vector3 source) => target = source;

    private static float wrap(float value, float half)
    {
        while (value > half)
            value -= half * 2;
        while (value < -half)
            value += half * 2;
        return value;
    }
}
