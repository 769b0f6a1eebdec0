namespace TarloData;

/// <summary>An attribute of battle units and how its values combine.</summary>
[Table(110, TableKind.Array)]
public partial class GAttributeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    /// <summary>The attribute's label on every screen.</summary>
    [Text] public string describe = "";
    /// <summary>"%": the value is a share and is shown as per cent.</summary>
    public string showFormat = "";
    public float valueMin;
    /// <summary>Below 0: no upper bound.</summary>
    public float valueMax;
    /// <summary>2: the largest addition counts. Otherwise additions add up.</summary>
    [Within(1, 2)] public int mergeType;
    [RowOf<GAttributeConfig>(Optional = true)] public int[] linkTargets = [];
    /// <summary>"own": acts on the targets within a unit. "other": on those of the unit it is compared with.</summary>
    public string linkType = "";
    [Unread] public string attributeMergeCalculationType = "";
    /// <summary>How a linked value acts: 1 multiplies, 2 adds, 3 subtracts, 4 multiplies the maximum, 5 adds to it.</summary>
    [Within(0, 5)] public int attributeMergeType;
}
