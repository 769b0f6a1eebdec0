/*
 * Describes a drop that GDispatchGridElementConfig refers to by key, in its weighted list or as
 * its box.
 */
namespace TarloData;

/// <summary>Something that cells hold.</summary>
[Table(139), Saved(nameof(name))]
public partial class GDispatchGridResConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    [Reward(WithoutAmount = true)] public int[][] resInfoArr = [];
    [Picture(ResourceId = true)] public string resUrl = "";
}
