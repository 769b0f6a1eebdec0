namespace TarloData;

/// <summary>Result of the client-version check before joining.</summary>
[SysEventData(10158)]
public partial class EventPvpCheckVersionData
{
    [Kept] public bool success;
    [Kept] public string roomVersion = "";
}
