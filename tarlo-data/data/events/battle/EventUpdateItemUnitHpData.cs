namespace TarloData;

/// <summary>Refresh a card's bars. Nothing sends it.</summary>
[SysEventData(10087)]
public partial class EventUpdateItemUnitHpData
{
    public long spriteId;
    public int hp;
}
