/*
 * Keeps a growing list of entries, used by AttributeData for timed changes and by AttributePackage
 * for recorded values. The first count slots of the three arrays belong together by index. add
 * appends; remove looks a serial up and closes the gap with the last entry, so the order isn't
 * kept. As this is a struct, a plain copy shares the arrays until one side grows; clone separates
 * them.
 */
namespace TarloData;

/// <summary>Entries of serial, type and value in three arrays side by side, so that adding one makes no object.</summary>
public struct AttributeArrayMap(int len)
{
    private int _curIndex;
    private int[] _serialIDArr = new int[len];
    private int[] _typeArr = new int[len];
    private float[] _valueArr = new float[len];

    public readonly int count => _curIndex;

    public void add(int serialID, int type, float value)
    {
        if (_curIndex == _serialIDArr.Length)
        {
            // Doubles the room, such as 5 to 10; the 1 lets a map made with length 0 grow.
            int size = Math.Max(1, _curIndex * 2);
            Array.Resize(ref _serialIDArr, size);
            Array.Resize(ref _typeArr, size);
            Array.Resize(ref _valueArr, size);
        }
        _serialIDArr[_curIndex] = serialID;
        _typeArr[_curIndex] = type;
        _valueArr[_curIndex++] = value;
    }

    /// <summary>Takes an entry out; the last one moves into its place.</summary>
    public bool remove(int serialID, out int type, out float value)
    {
        for (int i = _curIndex - 1; i >= 0; i--)
        {
            if (_serialIDArr[i] != serialID)
                continue;
            (type, value) = (_typeArr[i], _valueArr[i]);
            // Taking serial 1 out of 1, 2, 3 leaves 3, 2; for the last entry the copies change
            // nothing.
            int last = --_curIndex;
            _serialIDArr[i] = _serialIDArr[last];
            _typeArr[i] = _typeArr[last];
            _valueArr[i] = _valueArr[last];
            return true;
        }
        (type, value) = (0, 0);
        return false;
    }

    /// <summary>
    /// The index has to be below count; slots from there on may hold entries already removed.
    /// </summary>
    public readonly (int serialID, int type, float value) get(int index) => (_serialIDArr[index], _typeArr[index], _valueArr[index]);

    public readonly void forEach(Action<int, int, float> action)
    {
        for (int i = 0; i < _curIndex; i++)
            action(_serialIDArr[i], _typeArr[i], _valueArr[i]);
    }

    public readonly bool some(Func<int, int, float, bool> predicate)
    {
        for (int i = 0; i < _curIndex; i++)
            if (predicate(_serialIDArr[i], _typeArr[i], _valueArr[i]))
                return true;
        return false;
    }

    public readonly AttributeArrayMap clone() => this with
    {
        _serialIDArr = (int[])_serialIDArr.Clone(),
        _typeArr = (int[])_typeArr.Clone(),
        _valueArr = (float[])_valueArr.Clone(),
    };
}
