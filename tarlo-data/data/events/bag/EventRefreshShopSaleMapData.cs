namespace TarloData;

/// <summary>Asks to draw a new set of sale wares.</summary>
[SysEventData(10101)]
public partial class EventRefreshShopSaleMapData
{
    public int type;
}
