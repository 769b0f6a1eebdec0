/*
 * Builds the record of a released sprite; callers pass the rarity's id, and create stores its name
 * or an empty text.
 */
namespace TarloData;

/// <summary>A sprite was released.</summary>
[BIData(EnumBI.spriteRelease)]
public partial class BISpriteReleaseData
{
    public string spriteName = "";
    public string rare = "";

    public static BISpriteReleaseData create(string spriteName, int rare)
    {
        var data = create();
        (data.spriteName, data.rare) = (spriteName, GRareTypeConfig.getG(rare)?.name ?? "");
        return data;
    }
}
