namespace TarloData;

/// <summary>Asks to claim the diamonds of one recharge item of the shop.</summary>
[SysEventData(10005)]
public partial class EventBuyRechargeItemData
{
    public long rechargeSerialID;
}
