namespace TarloData;

/// <summary>A player's team and seed.</summary>
[JsonRecord]
public partial class PvpSpriteData
{
    /// <summary>One text for each sprite, in team order.</summary>
    public SList<string> info = new();
    public string? id;
    public uint seed;
}
