using System.Numerics;

namespace TarloEngine;

/// <summary>Maps that hold only so much, and maps and records beside each other.</summary>
public static class OtherUtils
{
    /// <summary>The key whose value comes last by the comparison; −1 for an empty map.</summary>
    public static K findLeastOfDic<K, V, Kind>(ValueTable<K, V, Kind> dic, Comparison<V> compare) where K : struct, INumber<K> where Kind : struct, IKeyKind<K>
    {
        K least = -K.One;
        V? value = default;
        bool found = false;
        dic.forEach((key, later) =>
        {
            if (found && compare(value!, later) >= 0)
                return;
            (least, value, found) = (key, later, true);
        });
        return least;
    }

    /// <summary>Puts a pair. A map that already holds max others gives up the one that comes last by the comparison; 0 is no limit.</summary>
    public static void putObjInDicWithMax<K, V, Kind>(K key, V obj, ValueTable<K, V, Kind> dic, int max, Comparison<V> compare) where K : struct, INumber<K> where Kind : struct, IKeyKind<K>
    {
        if (max > 0 && dic.size() >= max && !dic.contains(key))
            dic.remove(findLeastOfDic(dic, compare));
        dic.put(key, obj);
    }

    /// <summary>Removes from the first map every key that the second doesn't have.</summary>
    public static void removeNotExistFromDic1WithDic2<K, V1, V2, Kind>(ValueTable<K, V1, Kind> dic1, ValueTable<K, V2, Kind> dic2) where K : notnull where Kind : struct, IKeyKind<K>
    {
        foreach (var entry in dic1.entrySet())
            if (!dic2.contains(entry.key))
                dic1.remove(entry.key);
    }

    /// <summary>Whether two arrays hold equal records in the same order; null equals nothing.</summary>
    public static bool dataArrEquals(BaseData[]? a, BaseData[]? b)
    {
        if (a == null || b == null || a.Length != b.Length)
            return false;
        for (int i = 0; i < a.Length; i++)
            if (!a[i].dataEquals(b[i]))
                return false;
        return true;
    }
}
