using System.Globalization;

namespace TarloGame;

/// <summary>How the sprite screens write numbers and names.</summary>
internal static class SpriteTexts
{
    /// <summary>Rounded down.</summary>
    public static string whole(float value) => MathF.Floor(value).ToString("0", CultureInfo.InvariantCulture);

    /// <summary>With up to seven digits that count: 150, 12.5.</summary>
    public static string plain(float value) => value.ToString("G7", CultureInfo.InvariantCulture);

    /// <summary>What a buff changes, and by how much.</summary>
    public static string buff(GBattleBuffConfig row)
    {
        GAttributeConfig attribute = GAttributeConfig.getG(row.attributeKey)!;
        return attribute.describe + (row.value > 0 ? "+" : "") + plain(attribute.showFormat == "%" ? row.value * 100 : row.value) + attribute.showFormat;
    }

    /// <summary>Behind the names of the rarest sprites.</summary>
    public static string rareMark(int rare) => rare == GRareType.SSS ? "(变异)" : "";
}
