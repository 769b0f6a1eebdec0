namespace TarloData;

/// <summary>A duel begins or ends.</summary>
[BIData(EnumBI.pvpInfo)]
public partial class BIPvpInfoData
{
    public string info = "";
}
