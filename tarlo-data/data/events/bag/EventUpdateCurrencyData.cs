namespace TarloData;

/// <summary>One of the three currencies changes by a signed amount.</summary>
[SysEventData(10024)]
public partial class EventUpdateCurrencyData
{
    public ResData? currencyData;
}
