namespace TarloEngine;

/// <summary>Records by their data id, kept for their next use. Any thread: each connection reads its messages on its own.</summary>
public class DataPool
{
    private readonly IntObjectMap<ObjectPool<BaseData>> _dataDic = new();
    private readonly IntObjectMap<ObjectPool<BaseData>> _requestDic = new();

    public BaseData? createData(int id) => take(_dataDic, id) ?? BytesControl.getDataByID(id);

    public BaseData? createRequest(int id) => take(_requestDic, id) ?? BytesControl.getRequestByID(id);

    /// <summary>Takes a record that has been reset.</summary>
    public void releaseData(BaseData data)
    {
        if (data is BaseRequest)
            toReleaseRequest(data);
        else
            toReleaseData(data);
    }

    public void toReleaseData(BaseData data) => giveBack(_dataDic, data, createDataPool);

    public void toReleaseRequest(BaseData data) => giveBack(_requestDic, data, createRequestPool);

    private static BaseData? take(IntObjectMap<ObjectPool<BaseData>> dic, int id)
    {
        lock (dic)
            return dic.get(id)?.getOne();
    }

    private static void giveBack(IntObjectMap<ObjectPool<BaseData>> dic, BaseData data, Func<int, ObjectPool<BaseData>> create)
    {
        lock (dic)
            getPool(dic, data.getDataID(), create).back(data);
    }

    private static ObjectPool<BaseData> getPool(IntObjectMap<ObjectPool<BaseData>> dic, int id, Func<int, ObjectPool<BaseData>> create)
    {
        if (dic.get(id) is { } pool)
            return pool;
        pool = create(id);
        dic.put(id, pool);
        return pool;
    }

    private static ObjectPool<BaseData> createDataPool(int id) => createPool(() => BytesControl.getDataByID(id)!);

    private static ObjectPool<BaseData> createRequestPool(int id) => createPool(() => BytesControl.getRequestByID(id)!);

    private static ObjectPool<BaseData> createPool(Func<BaseData> create)
    {
        var pool = new ObjectPool<BaseData>(create);
        // A record comes back reset.
        pool.setNeedClear(false);
        return pool;
    }
}
