namespace TarloEngine;

/// <summary>What the service keeps of an account: who it is, and where its saves lie.</summary>
/// <typeparam name="T">the save's summary</typeparam>
public class UserSyncData<T>
{
    public NativeUser? userInfo;
    public T? archiveInfo;
    /// <summary>For each player id, the address of its last uploaded save.</summary>
    public SMap<int, string> archivePlayerUrls = new();
    public string? saveUuid;
}
