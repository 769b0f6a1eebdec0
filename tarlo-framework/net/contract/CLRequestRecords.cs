namespace TarloEngine;

// What the game posts. The fields' names are the members of the JSON.

/// <summary>What every request carries, and all that some of them do.</summary>
public class CLBaseRequestData
{
    public string? appid;
    /// <summary>Kind of client; the game is 8.</summary>
    public int ut;
}

public class CLGameConfigRequestData : CLBaseRequestData;

public class CLUploadRequestData : CLBaseRequestData
{
    public string? path;
    /// <summary>The save's image in Base64.</summary>
    public string? body;
    public int force;
}

public class CLUserDataRequestData<T> : CLBaseRequestData
{
    public UserSyncData<T>? data;
}

public class CLEmailRequestData : CLBaseRequestData
{
    /// <summary>The newest mail that the player holds.</summary>
    public int eid;
    public string? platform;
    public string? channel;
    public string? version;
}

public class CLRealNameRequestData : CLBaseRequestData
{
    public string? name;
    public string? card;
}

public class CLAntiAddictRequestData : CLBaseRequestData
{
    /// <summary>The token that the verification answered as <c>cid</c>.</summary>
    public string? pi;
}

public class CLReceivePackRequestData : CLBaseRequestData
{
    public string? code;

    /// <summary>The one form of a gift code, however it was typed: by it service and game know each code, and that it was used.</summary>
    public static string getForm(string? typed) => string.Concat((typed ?? "").Where(static letter => !char.IsWhiteSpace(letter))).ToUpperInvariant();
}

public class CLCheckArchiveDataRequestData : CLBaseRequestData
{
    public string? archiveCode;
}
