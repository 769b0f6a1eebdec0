namespace TarloData;

/// <summary>Another player's connection changed.</summary>
[SysEventData(10054)]
public partial class EventPvpPlayerNetworkChangeData
{
    public string playerId = "";
    public bool isOnline;
}
