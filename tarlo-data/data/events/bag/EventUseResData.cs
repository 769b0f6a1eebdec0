namespace TarloData;

/// <summary>Spends one resource or a list of them.</summary>
[SysEventData(10150)]
public partial class EventUseResData
{
    public ResData? resData;
    public SList<ResData>? resListData;

    public static EventUseResData create(ResData resData)
    {
        var data = create();
        data.resData = resData;
        return data;
    }

    public static EventUseResData create(SList<ResData> resListData)
    {
        var data = create();
        data.resListData = resListData;
        return data;
    }
}
