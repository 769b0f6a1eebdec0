namespace TarloData;

/// <summary>Asks to split stones into resources.</summary>
[SysEventData(10058)]
public partial class EventStoneSplitData
{
    public SList<long>? stoneSerialIdList;
}
