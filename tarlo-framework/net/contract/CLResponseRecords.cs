namespace TarloEngine;

// What the service answers. The fields' names are the members of the JSON.

/// <summary>What every reply carries.</summary>
public class CLBaseResponseData
{
    /// <summary>0 is success.</summary>
    public int code;
    public string? message;
}

public class ResponseGameConfigData : CLBaseResponseData
{
    /// <summary>"1" asks for real names on the channels of <see cref="channelArr"/>.</summary>
    public string doVerify = "0";
    /// <summary>Channel names, parted by ",".</summary>
    public string channelArr = "";
    /// <summary>For each channel, the game version that its store is reviewing.</summary>
    public SMap<string, string> auditVersionDict = new();
}

public class ResponseDataUserData<T> : CLBaseResponseData
{
    public int uid;
    public UserSyncData<T>? data;
}

public class SaveResponseData : CLBaseResponseData
{
    /// <summary>Where the uploaded save can be fetched.</summary>
    public string? url;
}

public class CleMailResponseDataData : CLBaseResponseData
{
    public EmailItem[] data = [];
}

public class CLRealNameResponseData : CLBaseResponseData
{
    public int state;
    public int adult;
    public string? cid;
}

public class CLAntiAddictResponseData : CLBaseResponseData
{
    public int state;
    public int adult;
    public string? desc;
}

public class CLReceivePackResponseDataData : CLBaseResponseData
{
    /// <summary>The contents, enciphered.</summary>
    public string? data;
    /// <summary>The contents, filled in by the client.</summary>
    public ReceivePackData[] receivePackDatas = [];
}

public class ResponseDataCheckArchiveData : CLBaseResponseData
{
    public int status;
    public string? url;
}

public class ResponseDataSubmitArchiveData : CLBaseResponseData
{
    public int url;
}
