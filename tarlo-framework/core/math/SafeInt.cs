using System.Globalization;

namespace TarloEngine;

/// <summary>A number that never lies plainly in memory, so that nobody finds a known amount there. Used like an int; sums wrap, and a division by 0 gives 0.</summary>
public struct SafeInt : IEquatable<SafeInt>
{
    private const int _maskMax = 100000007;

    private int _curKey;
    private int _encodeValue;

    public SafeInt(int value) => v = value;

    /// <summary>The plain number.</summary>
    public int v
    {
        readonly get => decryptCode();
        set => _encodeValue = encryptCode(value);
    }

    /// <summary>Adds to an amount that somebody owns: it stops at the largest number instead of turning into a debt.</summary>
    public void grow(int amount) => v = (int)Math.Clamp((long)v + amount, int.MinValue, int.MaxValue);

    private readonly int decryptCode() => _curKey ^ _encodeValue;

    private int encryptCode(int value)
    {
        _curKey = LGCRandom.random(0, _maskMax);
        return value ^ _curKey;
    }

    public static implicit operator SafeInt(int value) => new(value);
    public static implicit operator int(SafeInt value) => value.v;

    public static SafeInt operator ++(SafeInt a) => new(a.v + 1);
    public static SafeInt operator --(SafeInt a) => new(a.v - 1);
    public static SafeInt operator +(SafeInt a, SafeInt b) => new(a.v + b.v);
    public static SafeInt operator +(SafeInt a, int b) => new(a.v + b);
    public static SafeInt operator +(int a, SafeInt b) => new(a + b.v);
    public static SafeInt operator -(SafeInt a, SafeInt b) => new(a.v - b.v);
    public static SafeInt operator -(SafeInt a, int b) => new(a.v - b);
    public static SafeInt operator -(int a, SafeInt b) => new(a - b.v);
    public static SafeInt operator *(SafeInt a, SafeInt b) => new(a.v * b.v);
    public static SafeInt operator *(SafeInt a, int b) => new(a.v * b);
    public static SafeInt operator *(int a, SafeInt b) => new(a * b.v);
    public static int operator *(SafeInt a, float b) => (int)(a.v * b);
    public static SafeInt operator /(SafeInt a, SafeInt b) => new(divide(a.v, b.v));
    public static SafeInt operator /(SafeInt a, int b) => new(divide(a.v, b));
    public static SafeInt operator /(int a, SafeInt b) => new(divide(a, b.v));

    public static bool operator <(SafeInt a, SafeInt b) => a.v < b.v;
    public static bool operator <=(SafeInt a, SafeInt b) => a.v <= b.v;
    public static bool operator >(SafeInt a, SafeInt b) => a.v > b.v;
    public static bool operator >=(SafeInt a, SafeInt b) => a.v >= b.v;
    public static bool operator <(SafeInt a, int b) => a.v < b;
    public static bool operator <=(SafeInt a, int b) => a.v <= b;
    public static bool operator >(SafeInt a, int b) => a.v > b;
    public static bool operator >=(SafeInt a, int b) => a.v >= b;

    public readonly bool Equals(SafeInt other) => v == other.v;
    public override readonly bool Equals(object? obj) => obj is SafeInt other && Equals(other);
    public override readonly int GetHashCode() => v;
    public override readonly string ToString() => v.ToString(CultureInfo.InvariantCulture);
    public readonly string ToString(string format) => v.ToString(format, CultureInfo.InvariantCulture);

    // The smallest number divided by −1 doesn't fit and would raise an error.
    private static int divide(int a, int b) => b switch
    {
        0 => 0,
        -1 => -a,
        _ => a / b,
    };
}
