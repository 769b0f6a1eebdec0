namespace TarloData;

/// <summary>A mail was read.</summary>
[SysEventData(10149)]
public partial class EventReadEmailData
{
    public int emailID;
}
