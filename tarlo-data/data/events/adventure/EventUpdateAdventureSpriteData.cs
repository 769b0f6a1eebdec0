namespace TarloData;

/// <summary>A team sprite's place and life during a normal run. Nothing sends it.</summary>
[SysEventData(10051)]
public partial class EventUpdateAdventureSpriteData
{
    public new long serialID;
    public int row;
    public int col;
    public float hp;
    public float totalHp;
}
