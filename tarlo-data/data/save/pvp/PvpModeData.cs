namespace TarloData;

/// <summary>The team for duels.</summary>
[JsonRecord]
public partial class PvpModeData : BaseSaveData
{
    public SMap<long, AdventureSpriteData> adventureSpriteDict = new();
    /// <summary>The team's serial ids in order.</summary>
    public SList<long> adventureSpriteSerialIdList = new();
    /// <summary>The row chosen for each.</summary>
    public SMap<long, int> rowMap = new();
}
