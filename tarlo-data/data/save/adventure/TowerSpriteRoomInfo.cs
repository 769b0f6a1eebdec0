namespace TarloData;

/// <summary>Where a sprite stood in a tower room.</summary>
[JsonRecord]
public partial class TowerSpriteRoomInfo
{
    public long spriteSerialID;
    public int spriteCfgID;
    /// <summary>Row.</summary>
    public int coorX;
    /// <summary>Column.</summary>
    public int coorY;
}
