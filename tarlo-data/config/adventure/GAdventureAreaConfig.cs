/*
 * Describes one area of the map: its element, what can be won there, and its pictures and music.
 * Places point to it through GAdventurePlaceConfig.area.
 */
namespace TarloData;

/// <summary>An area of the world map. Areas 1 to 5 have the number of their element.</summary>
[Table(103), Saved(nameof(name))]
public partial class GAdventureAreaConfig : BaseConfig
{
    /// <summary>The tutorial's area.</summary>
    public const int TUTORIAL = 999;

    /// <summary>
    /// The tutorial's number is shared with GAdventurePlaceConfig.TUTORIAL, which is defined from
    /// it, so changing it here moves both.
    /// </summary>
    public int key;
    [Text] public string name = "";
    [Unread] public string attribute = "";
    [RowOf<GElementTypeConfig>] public int attributeType;
    /// <summary>Stones that drop here.</summary>
    [RowOf<GStoneConfig>] public int[] stoneArr = [];
    [RowOf<GResConfig>] public int SpriteEggResId;
    /// <summary>[essence, weight].</summary>
    [RowOf<GResConfig>, Weight] public int[][] essenceWeight = [];
    [RowOf<GSpriteInfoConfig>] public int chestMonsterId;
    /// <summary>
    /// This picture and the next four are marked Optional; statueUrl is not, so an area has to name
    /// one.
    /// </summary>
    [Picture(ResourceId = true, Optional = true)] public string iconUrl = "";
    [Picture(ResourceId = true, Optional = true)] public string headlineUrl = "";
    [Picture(ResourceId = true, Optional = true)] public string proBgUrl = "";
    [Picture(ResourceId = true, Optional = true)] public string proUrl = "";
    [Picture(ResourceId = true, Optional = true)] public string levelBgUrl = "";
    [Picture(ResourceId = true)] public string statueUrl = "";
    [Sound] public string musicUrl = "";
}
