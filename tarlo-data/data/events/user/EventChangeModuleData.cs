namespace TarloData;

/// <summary>The town scene switches to another main tab.</summary>
[SysEventData(10014)]
public partial class EventChangeModuleData
{
    public int moduleType;
}
