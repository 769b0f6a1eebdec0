namespace TarloData;

/// <summary>Asks to sort the bag's stones.</summary>
[SysEventData(10048)]
public partial class EventStoneFormatData
{
    public int type;
}
