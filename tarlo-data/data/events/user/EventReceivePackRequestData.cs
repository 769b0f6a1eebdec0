namespace TarloData;

/// <summary>Asks to redeem a gift code.</summary>
[SysEventData(10152)]
public partial class EventReceivePackRequestData
{
    public string info = "";
    [Answer] public string errorInfo = "";
}
