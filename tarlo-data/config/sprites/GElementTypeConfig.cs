/*
 * Declares the row of an array table, in which an element's id is the index of its row. The fields
 * are read and written in the order in which they stand, so moving or inserting one changes the
 * layout of the file. Most pictures here ask for a resource id, which a generated companion field
 * holds, iconUrlT for iconUrl.
 */
namespace TarloData;

/// <summary>An element: its words, its pictures on every screen, its sounds.</summary>
[Table(119, TableKind.Array)]
public partial class GElementTypeConfig : BaseConfig
{
    /// <summary>
    /// The first field is the key, and reading fails if it lies outside the array's length.
    /// </summary>
    public int id;
    [Unread] public string name = "";
    /// <summary>A short word that sentences are built with.</summary>
    [Text] public string describe = "";
    /// <summary>
    /// Names no package, so the picture must lie in Common, as must those below.
    /// </summary>
    [Picture(ResourceId = true)] public string iconUrl = "";
    /// <summary>Draw weight for the cells of the dispatch grid.</summary>
    [AboveZero] public int dispatchElementRate;
    [Picture(ResourceId = true)] public string intentionBoardUrl = "";
    [Picture(ResourceId = true)] public string skillBoardUrl = "";
    [Picture(ResourceId = true)] public string cardBoardUrl = "";
    [Picture(ResourceId = true)] public string cardLightUrl = "";
    [Picture(ResourceId = true)] public string bg1Url = "";
    [Picture(ResourceId = true)] public string bg2Url = "";
    [Picture(ResourceId = true)] public string skillRibbonUrl = "";
    /// <summary>An HTML colour with its "#".</summary>
    public string skillNameColor = "";
    [Picture(ResourceId = true)] public string skillInfoBoardUrl = "";
    [Picture(ResourceId = true)] public string spriteElementEnable = "";
    [Picture(ResourceId = true)] public string spriteElementDisable = "";
    [Picture(ResourceId = true)] public string areaRibbonUrl = "";
    [Picture(ResourceId = true)] public string blessingBgUrl = "";
    [Picture(ResourceId = true)] public string dispatchBgUrl = "";
    [Picture(ResourceId = true)] public string operateBgUrl = "";
    [Picture(ResourceId = true)] public string openEggBgUrl = "";
    [Picture(ResourceId = true)] public string openEggLightUrl = "";
    /// <summary>
    /// Sounds have a companion field with the resource id by default, whereas pictures must ask for
    /// it.
    /// </summary>
    [Sound] public string hitSoundEffectUrl = "";
    [Sound] public string recoverSoundEffectUrl = "";
    [Picture(ResourceId = true)] public string saleEggLightUrl = "";
}
