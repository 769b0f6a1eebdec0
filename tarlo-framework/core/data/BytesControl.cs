namespace TarloEngine;

/// <summary>The registry of record classes, and the pools of their records.</summary>
public static class BytesControl
{
    private static readonly DataMaker _dataMaker = new();
    private static readonly DataMaker _requestMaker = new();
    private static readonly IntSet _messageIgnoreSet = new();

    /// <summary>Records made on the main side.</summary>
    public static readonly DataPool mainDataPool = new();
    /// <summary>Responses made by the network side.</summary>
    public static readonly DataPool netDataPool = new();

    public static void init()
    {
        addDataMaker(new TarloDataMaker());
        for (int id = TarloRequestType.off; id < TarloRequestType.count; id++)
            addIgnoreMessage(id);
    }

    public static void addDataMaker(DataMaker maker) => _dataMaker.addDic(maker);
    public static void addRequestMaker(DataMaker maker) => _requestMaker.addDic(maker);

    /// <summary>Messages outside the numbered sequence of the socket.</summary>
    public static void addIgnoreMessage(int id) => _messageIgnoreSet.add(id);
    public static bool isIgnoreMessage(int id) => _messageIgnoreSet.contains(id);

    /// <summary>Whether there are records of this id.</summary>
    public static bool hasData(int id) => _dataMaker.contains(id);

    /// <summary>A new record; null for −1 and, with a report, for an unknown id.</summary>
    public static BaseData? getDataByID(int id) => make(_dataMaker, id, "找不到Data类型");

    public static BaseData? getRequestByID(int id) => make(_requestMaker, id, "找不到Request类型");

    private static BaseData? make(DataMaker maker, int id, string failure)
    {
        if (id == -1)
            return null;
        BaseData? data = maker.getDataByID(id);
        if (data == null)
            Ctrl.throwError(failure, id);
        return data;
    }

    /// <summary>A record for use, pooled if the settings say so.</summary>
    public static BaseData? createData(int id) => TarloSetting.messageUsePool ? mainDataPool.createData(id) : getDataByID(id);

    public static BaseRequest? createRequest(int id)
    {
        if (!TarloSetting.messageUsePool)
            return (BaseRequest?)getRequestByID(id);
        var request = (BaseRequest?)mainDataPool.createRequest(id);
        if (request != null)
            request.released = false;
        return request;
    }

    public static BaseResponse? createResponse(int id) => (BaseResponse?)(TarloSetting.messageUsePool ? netDataPool.createData(id) : getDataByID(id));

    public static void releaseRequest(BaseRequest request)
    {
        if (!TarloSetting.messageUsePool || !request.needRelease())
            return;
        request.dispose();
        request.release(mainDataPool);
    }

    public static void releaseResponse(BaseResponse response)
    {
        if (!TarloSetting.messageUsePool || !response.needRelease())
            return;
        response.dispose();
        response.release(netDataPool);
    }

    public static byte[] byteArrCopy(byte[] bytes) => (byte[])bytes.Clone();

    public static void arrayCopy(Array src, Array des, int length) => Array.Copy(src, des, length);
}
