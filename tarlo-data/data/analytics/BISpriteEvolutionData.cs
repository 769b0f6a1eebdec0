/*
 * Builds the record of a rarity change; create looks up the old and new names separately, so one
 * can be empty while the other isn't.
 */
namespace TarloData;

/// <summary>A sprite reached another rarity.</summary>
[BIData(EnumBI.spriteEvolution)]
public partial class BISpriteEvolutionData
{
    public string spriteName = "";
    public string oldRare = "";
    public string newRare = "";

    public static BISpriteEvolutionData create(string spriteName, int oldRare, int newRare)
    {
        var data = create();
        (data.spriteName, data.oldRare, data.newRare) = (spriteName, GRareTypeConfig.getG(oldRare)?.name ?? "", GRareTypeConfig.getG(newRare)?.name ?? "");
        return data;
    }
}
