namespace TarloData;

/// <summary>The player has seen the refreshed sale shop.</summary>
[SysEventData(10100)]
public partial class EventRefreshShopSaleRedPointTipData;
