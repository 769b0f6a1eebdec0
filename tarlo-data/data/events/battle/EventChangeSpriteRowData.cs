namespace TarloData;

/// <summary>A sprite's move from one place to another. Nothing sends it.</summary>
[SysEventData(10042)]
public partial class EventChangeSpriteRowData
{
    public long spriteId;
    public int curRow;
    public int targetRow;
    public int duration;
    public int curCol;
    public int targetCol;
}
