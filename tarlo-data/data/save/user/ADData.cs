namespace TarloData;

[JsonRecord]
public partial class ADData
{
    public ADRecordData recordData = new();
    /// <summary>Videos count as watched at once, without a daily limit.</summary>
    public bool isFreeAd;
    /// <summary>Today's videos of each kind.</summary>
    public SMap<int, int> recordDayCount = new();
}
