namespace TarloData;

/// <summary>Asks to raise a stone's level by one.</summary>
[SysEventData(10055)]
public partial class EventStoneEnhanceData
{
    public StoneData? stoneData;
}
