namespace TarloData;

[JsonRecord]
public partial class ADRecordData
{
    public int dayCount;
    public int totalCount;
    public long lastTime;
    public long lastDayRefreshTime;
    /// <summary>Scrolls that today's videos have given.</summary>
    public int dayAdScrollCount;
}
