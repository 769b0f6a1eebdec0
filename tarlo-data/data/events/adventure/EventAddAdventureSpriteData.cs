namespace TarloData;

/// <summary>A sprite goes into an empty team slot.</summary>
[SysEventData(10008)]
public partial class EventAddAdventureSpriteData
{
    public long spriteSerialID;
    public int battleMode;
    public (int x, int y) towerCardCoor;
}
