namespace TarloData;

/// <summary>A shape of stones, and with it a slot of the stone plate.</summary>
[Table(135)]
public partial class GStoneShapeConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    /// <summary>1: the main attribute is attack. Otherwise life.</summary>
    [Within(1, 2)] public int type;
    [Picture(ResourceId = true)] public string slotIcon = "";
    [Picture(ResourceId = true)] public string areaBgIcon = "";
    [Picture(ResourceId = true)] public string linkIcon = "";
    [Picture(ResourceId = true)] public string linkActiveYellowIcon = "";
    [Picture(ResourceId = true)] public string linkActiveGreenIcon = "";
    [Picture(ResourceId = true)] public string linkSelectIcon = "";
    /// <summary>By quality.</summary>
    [Picture, Count(5)] public string[] shapeIcon = [];
}
