/*
 * Checks single values of the constants table, each registered under the name of its constant.
 * Several are held against limits in ShopSystemUtils or against other constants, so a change in
 * the shop's code can make a table value wrong. The constants of the tutorial are checked apart,
 * in checkFirstAdventure.
 */
using TarloData;
using TarloSystem;

namespace Tarlo.Packer.Tables;

public static partial class TableRules
{
    private static void checkConstants(Rules rules)
    {
        // The length is tested too, since a fourth species could repeat an element and still leave
        // three different ones.
        rules.constant(
            nameof(GConstant.baseSpriteArr),
            row => row.baseSpriteArr.Length == 3 && elementsOf(row.baseSpriteArr).Distinct().Count() == 3,
            "a new player owns three species of three elements");
        rules.constant(nameof(GConstant.spriteWishRate), row => row.spriteWishRate <= 0.99f, "must stay below 1");
        rules.constant(nameof(GConstant.stoneWishRate), row => row.stoneWishRate <= 0.99f, "must stay below 1");
        rules.constant(nameof(GConstant.spriteTaneltLevelWeight), row => findEvenSum("the weights", row.spriteTaneltLevelWeight.Sum()));
        rules.constant(
            nameof(GConstant.advMaxlevel),
            row => row.advMaxlevel % ShopSystemUtils.LEVEL_STEP == 0,
            $"must be a multiple of {ShopSystemUtils.LEVEL_STEP}, like the shop's levels");
        // Sorted before the comparison, so the order is free, but each way must stand there
        // exactly once: [3, 1, 2] passes, [1, 2] and [1, 2, 2, 3] fail.
        rules.constant(
            nameof(GConstant.battleBeginTypeWeightArr),
            row => row.battleBeginTypeWeightArr.Select(pair => pair[0]).Order().SequenceEqual([1, 2, 3]),
            "a battle begins in the ways 1, 2 or 3");
        // Tests waresMinNum as well, though a fault appears under waresMaxNum.
        rules.constant(
            nameof(GConstant.waresMaxNum),
            row => row.waresMinNum <= row.waresMaxNum && row.waresMaxNum <= ShopSystemUtils.SLOTS,
            $"must lie between waresMinNum and {ShopSystemUtils.SLOTS}");
        rules.constant(
            nameof(GConstant.diamondRefreshTime),
            row => row.diamondRefreshTime == 24,
            "must be 24: the day's count of videos starts anew with it");
    }

    /// <summary>
    /// Each id must have a row in the species table, or reading its element throws.
    /// </summary>
    private static IEnumerable<int> elementsOf(IEnumerable<int> species) => species.Select(id => GSpriteInfoConfig.getG(id)!.likeElement);
}
