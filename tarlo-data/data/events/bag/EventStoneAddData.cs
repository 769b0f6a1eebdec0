namespace TarloData;

/// <summary>A stone joins the bag.</summary>
[SysEventData(10072)]
public partial class EventStoneAddData
{
    public StoneData? stoneData;
}
