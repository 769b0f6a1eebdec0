namespace TarloData;

/// <summary>Asks for a new draw of blessings after a rewarded advertisement.</summary>
[SysEventData(10115)]
public partial class EventRefreshBlessingByAdData
{
    public int num;
    [Answer] public SList<AdventureBlessingData>? result;
}
