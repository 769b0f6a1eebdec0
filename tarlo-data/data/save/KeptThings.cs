namespace TarloData;

/// <summary>What the player owns and today's tables don't know. It waits here, out of all rules' and screens' sight, for tables that do.</summary>
[JsonRecord]
public partial class KeptThings
{
    public SMap<long, SpriteData> sprites = new();
    public SMap<long, StoneData> stones = new();
    public SMap<int, ResData> resources = new();
}
