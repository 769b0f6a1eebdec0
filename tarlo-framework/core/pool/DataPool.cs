namespace TarloEngine;

/// <summary>Records by their data id, kept for their next use.</summary>
public class DataPool
{
    private readonly IntObjectMap<ObjectPool<BaseData>> _dataDic = new();
    private readonly IntObjectMap<ObjectPool<BaseData>> _requestDic = new();

    public BaseData? createData(int id) => _dataDic.get(id)?.getOne() ?? BytesControl.getDataByID(id);

    public BaseData? createRequest(int id) => _requestDic.get(id)?.getOne() ?? BytesControl.getRequestByID(id);

    /// <summary>Takes a record that has been reset.</summary>
    public void releaseData(BaseData data)
    {
        if (data is IRequest)
            toReleaseRequest(data);
        else
            toReleaseData(data);
    }

    public void toReleaseData(BaseData data) => getPool(_dataDic, data.getDataID(), createDataPool).back(data);

    public void toReleaseRequest(BaseData data) => getPool(_requestDic, data.getDataID(), createRequestPool).back(data);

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
