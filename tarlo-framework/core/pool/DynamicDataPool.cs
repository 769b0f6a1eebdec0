namespace TarloEngine;

/// <summary>Keeps the records of one class for their next use, as they are and without limit.</summary>
public class DynamicDataPool<T>(Func<T> dataCreator) where T : class
{
    private readonly SList<T> _dataArr = new();

    public T getOne() => _dataArr.isEmpty() ? dataCreator() : _dataArr.pop();

    public void recycleOne(T data) => _dataArr.add(data);

    /// <summary>Makes records in advance, twice as many as asked for, unless half as many lie here already.</summary>
    public void preCache(int count)
    {
        if (_dataArr.size() * 2 >= count)
            return;
        _dataArr.clear();
        for (int i = 0; i < count * 2; i++)
            _dataArr.add(dataCreator());
    }
}
