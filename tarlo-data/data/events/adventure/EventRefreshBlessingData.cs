namespace TarloData;

/// <summary>Asks for the first draw of blessings of the current blessing room.</summary>
[SysEventData(10116)]
public partial class EventRefreshBlessingData
{
    public int num;
    [Answer] public SList<AdventureBlessingData>? result;
}
