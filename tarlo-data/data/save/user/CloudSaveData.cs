namespace TarloData;

[JsonRecord]
public partial class CloudSaveData
{
    /// <summary>Today's restores from the cloud.</summary>
    public int saveRestoreTimes;
}
