namespace TarloData;

[JsonRecord]
public partial class SDEmailData : BaseSaveData
{
    public SMap<int, EmailItem> emailMap = new();
    /// <summary>The newest mail received.</summary>
    public SafeInt maxId;
    /// <summary>The pinned mail, or null.</summary>
    public EmailItem? topEmailItem;
}
