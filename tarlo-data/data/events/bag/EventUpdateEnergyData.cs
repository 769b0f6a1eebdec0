namespace TarloData;

/// <summary>Energy regained over time.</summary>
[SysEventData(10034)]
public partial class EventUpdateEnergyData
{
    public int count;
}
