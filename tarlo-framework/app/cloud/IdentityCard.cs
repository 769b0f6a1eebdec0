/*
 * Judges a card number from its text alone: the length picks the check, then digits, region, birth
 * date and, for 18 characters, the check character are tested in turn until one fails.
 */
using System.Globalization;

namespace TarloEngine;

/// <summary>Checks the number of a resident identity card, old (15 digits) or new (18).</summary>
public static class IdentityCard
{
    /// <summary>
    /// The x between codes stops a pair matching across neighbours, as 55 would in 4554.
    /// </summary>
    private const string _regions = "11x22x35x44x53x12x23x36x45x54x13x31x37x46x61x14x32x41x50x62x15x33x42x51x63x21x34x43x52x64x65x71x81x82x91";
    private const string _checkCharacters = "10x98765432";

    private static readonly int[] _weights = [7, 9, 10, 5, 8, 4, 2, 1, 6, 3, 7, 9, 10, 5, 8, 4, 2];

    public static bool isValid(string card) => card.Length switch
    {
        15 => CheckIDCard15(card),
        18 => CheckIDCard18(card),
        _ => false,
    };

    /// <summary>
    /// The year has two digits here, so 800101 is read as 19800101.
    /// </summary>
    private static bool CheckIDCard15(string card) => isNumber(card) && hasRegion(card) && isDate("19" + card[6..12]);

    /// <summary>
    /// Digits come first because the weighted sum relies on them; only the last character may be x.
    /// </summary>
    private static bool CheckIDCard18(string card) => isNumber(card[..17]) && hasRegion(card) && isDate(card[6..14]) && hasCheckCharacter(card);

    private static bool isNumber(string digits) => digits[0] != '0' && digits.All(char.IsAsciiDigit);

    private static bool hasRegion(string card) => _regions.Contains(card[..2]);

    private static bool isDate(string text) => DateTime.TryParseExact(text, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    private static bool hasCheckCharacter(string card)
    {
        int sum = 0;
        for (int i = 0; i < _weights.Length; i++)
            sum += (card[i] - '0') * _weights[i];
        // A remainder of 2 picks x, and lower-casing accepts X too.
        return char.ToLowerInvariant(card[17]) == _checkCharacters[sum % 11];
    }
}
