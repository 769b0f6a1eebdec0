namespace TarloData;

/// <summary>The recharge items were rebuilt.</summary>
[SysEventData(10110)]
public partial class EventRefreshShopRechargeItemData;
