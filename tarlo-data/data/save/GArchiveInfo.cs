namespace TarloData;

/// <summary>What the cloud shows of a save.</summary>
[JsonRecord]
public partial class GArchiveInfo
{
    /// <summary>Account switches of the day.</summary>
    public int times;
    public long lastSaveUploadTime;
}
