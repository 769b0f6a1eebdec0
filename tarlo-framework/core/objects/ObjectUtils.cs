using System.Text;

namespace TarloEngine;

/// <summary>Helpers for arrays, for ways between the kinds of containers, and for objects that may be null.</summary>
public static class ObjectUtils
{
    public static readonly byte[] EmptyByteArr = BytesUtils.EmptyByteArr;
    public static readonly char[] EmptyCharArr = [];
    public static readonly int[] EmptyIntArr = [];
    public static readonly float[] EmptyFloatArr = [];
    public static readonly long[] EmptyLongArr = [];
    public static readonly object[] EmptyObjectArr = [];
    public static readonly string[] EmptyStringArr = [];

    // ---- arrays ----

    public static void arrayFill<T>(T[] arr, T v) => Array.Fill(arr, v);

    /// <summary>Writes a new value over every occurrence of an old one.</summary>
    public static void arrayReplace<T>(T[] arr, T oldValue, T newValue)
    {
        for (int i = arr.Length - 1; i >= 0; i--)
            if (EqualityComparer<T>.Default.Equals(oldValue, arr[i]))
                arr[i] = newValue;
    }

    /// <summary>The first place of a value, or −1; null is never found.</summary>
    public static int arrayIndexOf<T>(T[] arr, T v) => v == null ? -1 : Array.IndexOf(arr, v);

    public static bool arrayContains<T>(T[] arr, T v) => arrayIndexOf(arr, v) != -1;

    public static T arrayGetOrDefault<T>(T[] arr, int index, T defaultValue) => index < arr.Length ? arr[index] : defaultValue;

    /// <summary>Puts every element that isn't null over the one at the same place.</summary>
    public static void arrayPutAll<T>(T?[] source, T?[] target) where T : class
    {
        for (int i = 0; i < target.Length; i++)
            if (target[i] != null)
                source[i] = target[i];
    }

    /// <summary>Sorts an array; equal elements keep their order.</summary>
    public static void arraySort<T>(T[] arr, Comparison<T> comparison) => StableSort.sort(arr, arr.Length, comparison);

    /// <summary>The array, or a longer copy if it is too short.</summary>
    public static T[] ensureArrayLength<T>(T[] arr, int length)
    {
        if (arr.Length < length)
            Array.Resize(ref arr, length);
        return arr;
    }

    // ---- from one kind of container to another ----

    public static SList<T> arrToSList<T>(T[] arr)
    {
        var list = new SList<T>(arr.Length);
        list.addArr(arr);
        return list;
    }

    public static SList<T> sListCopyToSLst<T>(SList<T> source)
    {
        var list = new SList<T>(source.capacity());
        list.addAll(source);
        return list;
    }

    public static SList<int> intListToSList(IntList source) => arrToSList(source.toArray());

    public static SList<V> intObjectMapToSList<V>(IntObjectMap<V> map) => toSList(map, map.getKeys().Length);
    public static SList<V> longObjectMapToSList<V>(LongObjectMap<V> map) => toSList(map, map.getKeys().Length);

    private static SList<V> toSList<V>(IEnumerable<V> values, int capacity)
    {
        var list = new SList<V>(capacity);
        foreach (V value in values)
            list.add(value);
        return list;
    }

    /// <summary>An array that is true at every given index.</summary>
    public static bool[] intArrayToBooleanSet(int[] arr, int length)
    {
        var set = new bool[length];
        foreach (int index in arr)
            set[index] = true;
        return set;
    }

    public static IntSet intArrayToIntSet(int[] arr)
    {
        var set = new IntSet(arr.Length);
        set.addAll(arr);
        return set;
    }

    public static IntIntMap parseIntIntMapByDIntArr(DIntData[] arr)
    {
        var map = new IntIntMap(arr.Length);
        foreach (DIntData data in arr)
            map.put(data.key, data.value);
        return map;
    }

    // ---- objects ----

    public static bool equals(object? a, object? b) => Equals(a, b);

    public static int hashCode(object? obj) => obj?.GetHashCode() ?? 0;

    public static void fixUnusedWarn(object? obj) { }
    public static void fixUnusedWarn(params object?[] objs) { }

    /// <summary>Logs the records of a map as text.</summary>
    public static void printDataDic<T>(IntObjectMap<T> dic) where T : BaseData
    {
        StringBuilder builder = StringBuilderPool.create();
        dic.forEach((key, data) => writeData(builder, key, data));
        Ctrl.log(StringBuilderPool.releaseStr(builder));
    }

    public static void printDataList<T>(SList<T> list) where T : BaseData
    {
        StringBuilder builder = StringBuilderPool.create();
        for (int i = 0; i < list.size(); i++)
            writeData(builder, i, list.justGet(i));
        Ctrl.print(StringBuilderPool.releaseStr(builder));
    }

    private static void writeData(StringBuilder builder, int key, BaseData? data) =>
        builder.Append(key).Append(':').Append(data?.toDataString() ?? "null").Append('\n');
}
