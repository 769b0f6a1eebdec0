/*
 * Builds the record of a talent break-through; create looks the rarity's name up in
 * GRareTypeConfig and leaves it empty if there is no row.
 */
namespace TarloData;

/// <summary>A talent broke through.</summary>
[BIData(EnumBI.spriteBreach)]
public partial class BISpriteBreachData
{
    public string spriteName = "";
    public string rare = "";
    public int breachCount;

    public static BISpriteBreachData create(string spriteName, int rare, int breachCount)
    {
        var data = create();
        (data.spriteName, data.rare, data.breachCount) = (spriteName, GRareTypeConfig.getG(rare)?.name ?? "", breachCount);
        return data;
    }
}
