namespace TarloData;

/// <summary>How much a cell of this level yields.</summary>
[Table(138, TableKind.Levels), Saved]
public partial class GDispatchGridLevelConfig : BaseConfig
{
    public int id;
    /// <summary>[-, resource, amount].</summary>
    [RowOf<GResConfig>(Column = 1)] public int[][] resNumArr = [];
}
