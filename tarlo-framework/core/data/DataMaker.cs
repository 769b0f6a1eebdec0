namespace TarloEngine;

/// <summary>Creates records by their data id.</summary>
public class DataMaker : ArrayDic<Func<BaseData>>
{
    public BaseData? getDataByID(int id) => get(id)?.Invoke();

    public bool contains(int id) => get(id) != null;
}
