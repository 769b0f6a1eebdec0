namespace TarloData;

[JsonRecord]
public partial class SDTimeData
{
    public long registerTime;
    /// <summary>The clock of all rules, set every frame.</summary>
    public long curServerTime;
}
