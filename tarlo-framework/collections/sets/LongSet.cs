namespace TarloEngine;

/// <summary>A set of 64-bit numbers.</summary>
public class LongSet : KeySet<long, LongKey>
{
    public LongSet() { }
    public LongSet(int capacity) : base(capacity) { }

    /// <summary>Goes from the top slot straight down: a key that a removal moves to a lower slot may come twice.</summary>
    public override void forEachS(Action<long> consumer)
    {
        long[] keys = _set;
        long free = _freeValue;
        for (int i = keys.Length - 1; i >= 0; i--)
        {
            long key = keys[i];
            if (key == free)
                continue;
            consumer(key);
            // Another key may have moved here.
            if (keys[i] != key)
                i++;
        }
    }
}
