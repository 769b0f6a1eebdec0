namespace TarloData;

/// <summary>The talents of a sprite.</summary>
[JsonRecord]
public partial class TalentData : BaseSaveData
{
    public SMap<long, TalentInfoData> talentDict = new();
    /// <summary>Their serial ids, slot by slot.</summary>
    public SList<long> talentSerialIdList = new();
    /// <summary>Break-throughs done.</summary>
    public int promoteNum;
}
