namespace TarloData;

/// <summary>Asks to buy one ware of the sale shop for diamonds.</summary>
[SysEventData(10049)]
public partial class EventBuySaleShopWareData
{
    public long saleWareId;
}
