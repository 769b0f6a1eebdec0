namespace TarloData;

/// <summary>A stone was enhanced. The service knows the stone's name as "spriteName".</summary>
[BIData(EnumBI.stoneStrengthen)]
public partial class BIStoneStrengthenData
{
    public string spriteName = "";
    public string rare = "";
    public string shape = "";
    public int level;

    public static BIStoneStrengthenData create(string stoneName, int rare, int shape, int level)
    {
        var data = create();
        (data.spriteName, data.level) = (stoneName, level);
        data.rare = GStoneQualityConfig.getG(rare)?.name ?? "";
        data.shape = GStoneShapeConfig.getG(shape)?.name ?? "";
        return data;
    }
}
