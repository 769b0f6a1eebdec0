namespace TarloEngine;

/// <summary>Finds the value of the range that a number lies in. The ranges are put first, then made, then asked.</summary>
public class SectionTool<T>
{
    private const int _open = -1;

    private readonly SList<SectionObj> _list = new();
    private bool _leftFree;
    private int[] _keys = [];
    private T?[] _values = [];

    /// <summary>Adds a range. −1 as the lowest start or the highest end leaves that side open.</summary>
    public void put(int min, int max, T value) => _list.add(new SectionObj { min = min, max = max, obj = value });

    public void make()
    {
        if (_list.isEmpty())
        {
            Ctrl.errorLog("SectionTool不能没有数据");
            return;
        }
        _list.sort(compare);
        int count = _list.size();
        SectionObj lowest = _list.get(0), highest = _list.getLast();
        if (lowest.min == _open)
        {
            lowest.min = 0;
            _leftFree = true;
        }
        _keys = new int[count + 1];
        _values = new T?[count + 1];
        if (highest.max == _open)
        {
            highest.max = int.MaxValue;
            _values[count] = highest.obj;
        }
        _keys[count] = highest.max;
        for (int i = 0; i < count; i++)
        {
            _keys[i] = _list.get(i).min;
            _values[i] = _list.get(i).obj;
        }
        for (int i = 1; i < count; i++)
            if (_list.get(i - 1).max < _list.get(i).min)
                Ctrl.throwError("配置表错误,max比min小2");
    }

    /// <summary>The value of the range that holds a number; a shared border belongs to the higher one.</summary>
    public T? get(int key)
    {
        int index = Array.BinarySearch(_keys, key);
        if (index >= 0)
            return _values[Math.Min(index, _list.size() - 1)];
        index = ~index - 1;
        if (index >= 0)
            return _values[index];
        return _leftFree ? _values[0] : default;
    }

    public int compare(SectionObj a, SectionObj b) => MathUtils.intCompare(a.min, b.min);

    public class SectionObj
    {
        public int min;
        public int max;
        public T obj = default!;
    }
}
