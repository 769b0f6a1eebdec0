namespace TarloEngine;

/// <summary>Values by number, in an array that begins at an offset.</summary>
public class ArrayDic<T> where T : class
{
    public int offSet;
    public T?[]? list;

    public T? get(int key) => list != null && key >= offSet && key < offSet + list.Length ? list[key - offSet] : null;

    /// <summary>Takes in another's values; where both have one, the other's wins.</summary>
    public void addDic(ArrayDic<T> dic)
    {
        if (dic.list == null)
            return;
        if (list == null)
        {
            list = [.. dic.list];
            offSet = dic.offSet;
            return;
        }
        int start = Math.Min(offSet, dic.offSet);
        int end = Math.Max(offSet + list.Length, dic.offSet + dic.list.Length);
        if (end - start != list.Length)
        {
            var merged = new T?[end - start];
            list.CopyTo(merged, offSet - start);
            list = merged;
            offSet = start;
        }
        for (int i = dic.list.Length - 1; i >= 0; i--)
            if (dic.list[i] != null)
                list[dic.offSet + i - offSet] = dic.list[i];
    }
}
