namespace TarloEngine;

/// <summary>
/// A merge sort that keeps the order of equal elements. Which pairs it compares, and in which order, follows from the number of
/// elements and the answers alone: both sides of a duel draw random numbers inside such comparisons.
/// </summary>
internal static class StableSort
{
    private const int _shortRun = 8;

    /// <summary>Sorts the first elements of an array. If the comparison throws, the array stays as it was; one that contradicts itself only leaves some order.</summary>
    public static void sort<V>(V[] values, int count, Comparison<V> compare)
    {
        if (count < 2)
            return;
        V[] from = values.AsSpan(0, count).ToArray();
        for (int start = 0; start < count; start += _shortRun)
            insertionSort(from, start, Math.Min(start + _shortRun, count), compare);
        if (count > _shortRun)
            from = mergeRuns(from, compare);
        Array.Copy(from, values, count);
    }

    private static void insertionSort<V>(V[] values, int start, int end, Comparison<V> compare)
    {
        for (int i = start + 1; i < end; i++)
        {
            V value = values[i];
            int at = i;
            for (; at > start && compare(values[at - 1], value) > 0; at--)
                values[at] = values[at - 1];
            values[at] = value;
        }
    }

    private static V[] mergeRuns<V>(V[] from, Comparison<V> compare)
    {
        var to = new V[from.Length];
        for (long run = _shortRun; run < from.Length; run *= 2)
        {
            for (long start = 0; start < from.Length; start += run * 2)
                merge(from, to, (int)start, (int)Math.Min(start + run, from.Length), (int)Math.Min(start + run * 2, from.Length), compare);
            (from, to) = (to, from);
        }
        return from;
    }

    private static void merge<V>(V[] from, V[] to, int start, int middle, int end, Comparison<V> compare)
    {
        int left = start, right = middle;
        for (int i = start; i < end; i++)
            to[i] = right >= end || left < middle && compare(from[left], from[right]) <= 0 ? from[left++] : from[right++];
    }
}
