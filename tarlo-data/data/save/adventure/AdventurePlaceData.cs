namespace TarloData;

[JsonRecord]
public partial class AdventurePlaceData : BaseSaveData
{
    public int placeId;
    /// <summary>One of <see cref="AdventurePlaceSize"/>.</summary>
    public int placeSize;
    /// <summary>Richer rewards, bought with a video.</summary>
    public bool isSuperAdventure;
    /// <summary>One of <see cref="EnumAdventureHard"/>.</summary>
    public int hard;
    public int challengeId;
}
