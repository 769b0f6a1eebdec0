namespace TarloData;

/// <summary>The auto-run: a place that is cleared by itself over time.</summary>
[JsonRecord]
public partial class AdventureGameLeveling : BaseSaveData
{
    /// <summary>The places on offer, with their sizes.</summary>
    public SMap<int, int> gameLevelingPlaceMap = new();
    public GameLevelingData? curGameLevelingData = new();
    /// <summary>One of <see cref="EnumGameLeveingState"/>.</summary>
    public int state;
}
