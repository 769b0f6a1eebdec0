namespace TarloData;

[JsonRecord]
public partial class SDPvpData : BaseSaveData
{
    public PvpModeData pvpBattleData = new();
    /// <summary>One bit for each gift taken in this period.</summary>
    public int val;
    public long lockTime;
    public long startTime;
    /// <summary>Duels of this period.</summary>
    public int pvpNum;
    public int totalPvpNum;
    public int victoryNum;
    public int failNum;
}
