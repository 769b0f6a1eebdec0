namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(150)]
public partial class GStarConfig : BaseConfig
{
    public int key;
    [Unread] public int floor;
    [Unread] public int room;
    [Unread] public int node;
    [Unread] public int element;
    [Unread] public float[] attributeAdd = [];
    [Unread] public int ability;
}
