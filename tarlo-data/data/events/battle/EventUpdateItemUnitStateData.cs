namespace TarloData;

/// <summary>A unit card's operation state. Nothing sends it.</summary>
[SysEventData(10078)]
public partial class EventUpdateItemUnitStateData
{
    public long spriteId;
    public UnitOperateData? operateData;
}
