namespace TarloEngine;

/// <summary>The link between a save and a cloud account.</summary>
[JsonRecord]
public partial class SyncData
{
    /// <summary>The bound account, or null.</summary>
    public NativeUser? nativeUser;
    /// <summary>Addresses of the uploaded saves by player id.</summary>
    public SMap<int, string> archivePlayerUrls = new();
    /// <summary>0 if the save has never been uploaded.</summary>
    public long lastSaveUploadTime;
}
