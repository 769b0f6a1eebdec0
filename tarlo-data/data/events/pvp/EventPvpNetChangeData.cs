namespace TarloData;

/// <summary>The local player's connection to the service went up or down.</summary>
[SysEventData(10007)]
public partial class EventPvpNetChangeData
{
    public bool isOnline = true;
}
