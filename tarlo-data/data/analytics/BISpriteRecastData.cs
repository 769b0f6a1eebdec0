/*
 * Builds the record of a talent re-roll, giving the rarity as its GRareTypeConfig name, or as
 * empty text without a row.
 */
namespace TarloData;

/// <summary>Talents were re-rolled.</summary>
[BIData(EnumBI.spriteRecast)]
public partial class BISpriteRecastData
{
    public string spriteName = "";
    public string rare = "";

    public static BISpriteRecastData create(string spriteName, int rare)
    {
        var data = create();
        (data.spriteName, data.rare) = (spriteName, GRareTypeConfig.getG(rare)?.name ?? "");
        return data;
    }
}
