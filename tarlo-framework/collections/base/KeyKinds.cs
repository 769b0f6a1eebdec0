using System.Runtime.CompilerServices;

namespace TarloEngine;

/// <summary>What a table must know about its keys. A type parameter, so that the compiler makes a fast table for each kind.</summary>
public interface IKeyKind<K>
{
    static abstract int hash(K key);
    static abstract bool same(K a, K b);

    /// <summary>Whether a slot holds the mark of an empty one.</summary>
    static abstract bool isEmpty(K slot, K emptyKey);

    /// <summary>The mark of empty slots moves away when a caller uses it as a key; otherwise that key is refused.</summary>
    static abstract bool isMovable { get; }

    /// <summary>How many keys a table can hold; one value must stay free as the mark.</summary>
    static virtual int maxKeys => int.MaxValue;

    /// <summary>A candidate for a new mark.</summary>
    static virtual K fromRandom(int random) => throw new NotSupportedException();
}

public readonly struct IntKey : IKeyKind<int>
{
    public static int hash(int key) => BaseHash.hashInt(key);
    public static bool same(int a, int b) => a == b;
    public static bool isEmpty(int slot, int emptyKey) => slot == emptyKey;
    public static bool isMovable => true;
    public static int fromRandom(int random) => random;
}

public readonly struct LongKey : IKeyKind<long>
{
    public static int hash(long key) => BaseHash.hashLong(key);
    public static bool same(long a, long b) => a == b;
    public static bool isEmpty(long slot, long emptyKey) => slot == emptyKey;
    public static bool isMovable => true;
    public static long fromRandom(int random) => random;
}

public readonly struct CharKey : IKeyKind<char>
{
    public static int hash(char key) => BaseHash.hashChar(key);
    public static bool same(char a, char b) => a == b;
    public static bool isEmpty(char slot, char emptyKey) => slot == emptyKey;
    public static bool isMovable => true;
    public static int maxKeys => char.MaxValue;
    public static char fromRandom(int random) => (char)random;
}

/// <summary>Keys of any type; the type's default value (null, 0) marks empty slots and is refused as a key.</summary>
public readonly struct AnyKey<K> : IKeyKind<K>
{
    public static int hash(K key) => BaseHash.hashObj(getHashCode(key));
    public static bool same(K a, K b) => EqualityComparer<K>.Default.Equals(a, b);
    public static bool isEmpty(K slot, K emptyKey) => typeof(K).IsValueType ? EqualityComparer<K>.Default.Equals(emptyKey, slot) : slot is null;
    public static bool isMovable => false;

    // Written out, because the library may hash numbers as it likes, and texts differently in every process.
    private static int getHashCode(K key)
    {
        if (!typeof(K).IsValueType)
            return key is string text ? hashText(text) : key!.GetHashCode();
        if (typeof(K) == typeof(int) || typeof(K).IsEnum && Unsafe.SizeOf<K>() == sizeof(int))
            return Unsafe.As<K, int>(ref key);
        if (typeof(K) == typeof(long))
            return (int)Unsafe.As<K, long>(ref key) ^ (int)(Unsafe.As<K, long>(ref key) >> 32);
        if (typeof(K) == typeof(char))
            return Unsafe.As<K, char>(ref key) | (Unsafe.As<K, char>(ref key) << 16);
        return key!.GetHashCode();
    }

    private static int hashText(string text)
    {
        int h = 0;
        foreach (char unit in text)
            h = 31 * h + unit;
        return h;
    }
}
