namespace TarloData;

/// <summary>What the cells of an element hold.</summary>
[Table(137)]
public partial class GDispatchGridElementConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public int elementType;
    /// <summary>[drop, weight].</summary>
    [RowOf<GDispatchGridResConfig>, Weight] public int[][] resWeight = [];
    [RowOf<GDispatchGridResConfig>] public int boxId;
}
