namespace TarloData;

/// <summary>The sale-shop refresh countdown ticked.</summary>
[SysEventData(10002)]
public partial class EventCountDownSaleShopRefreshTimeData;
