namespace TarloData;

/// <summary>A card on the tower's placement grid: a placed sprite or an empty slot.</summary>
public class TowerInitRoomCardData
{
    /// <summary>Row and column.</summary>
    public (int x, int y) coor;
    public int cfgID;
    /// <summary>One of <see cref="EnumCardState"/>.</summary>
    public int type;
    /// <summary>0 for an empty slot.</summary>
    public long saveSerialID;
}
