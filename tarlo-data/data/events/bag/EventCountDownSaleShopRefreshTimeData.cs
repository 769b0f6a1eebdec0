namespace TarloData;

/// <summary>The sale-shop refresh countdown ticked. Nothing sends it.</summary>
[SysEventData(10002)]
public partial class EventCountDownSaleShopRefreshTimeData;
