namespace TarloData;

/// <summary>What the room's owner tells about it.</summary>
[JsonRecord]
public partial class PvpRoomCustomPropertiesData
{
    /// <summary>Only games of the same version can meet.</summary>
    public string? version;
}
