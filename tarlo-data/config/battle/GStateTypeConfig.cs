namespace TarloData;

/// <summary>A kind of state: 1 to 4 imprison, restrain, weaken and silence; 5 to 8 make immune to them.</summary>
[Table(131)]
public partial class GStateTypeConfig : BaseConfig
{
    public int id;
    [Unread] public string name = "";
    [Unread] public string describe = "";
    [Picture] public string iconUrl = "";
}
