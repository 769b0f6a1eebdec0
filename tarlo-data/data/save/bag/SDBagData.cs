namespace TarloData;

[JsonRecord]
public partial class SDBagData : BaseSaveData
{
    /// <summary>Resources by id. Gold, diamonds and energy lie with the user.</summary>
    public SortMap<int, ResData> resDict = new();
    /// <summary>Stones by serial id.</summary>
    public SortMap<long, StoneData> stoneDict = new();
    /// <summary>One of <see cref="StoneSortType"/>.</summary>
    public int stoneSortType = StoneSortType.level;
    public int openEggCount;
}
