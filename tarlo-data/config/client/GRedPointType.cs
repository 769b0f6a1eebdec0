/*
 * Numbers the badges from 1 to 22 without a gap, so that an id can serve as an index. An array as
 * long as the size field has a slot for each id and leaves slot 0 free.
 */
namespace TarloData;

/// <summary>Badges.</summary>
public static class GRedPointType
{
    public const int RefreshShopSaleMap = 1;
    public const int RefreshDispatchGetReward = 2;
    public const int SpriteUpgradeNav = 3;
    public const int SpriteUpgrade = 4;
    public const int SpriteNamePlateNav = 5;
    public const int SpriteNamePlate = 6;
    public const int SpriteTalentNav = 7;
    public const int SpriteTalent = 8;
    public const int ShopDiamondReward = 9;
    public const int AdventureTeach = 10;
    public const int BagNav = 11;
    public const int EggOpen = 12;
    public const int SpritePrmotion = 13;
    public const int SpriteInfoNav = 14;
    public const int StoneEnhance = 15;
    public const int AdventureGameLevelingFinish = 16;
    public const int AdventureGameLevelingFinishNav = 17;
    public const int PlayerNav = 18;
    public const int AchievementFinish = 19;
    public const int Sign = 20;
    public const int Community = 21;
    public const int Email = 22;

    /// <summary>
    /// One above the highest id, not the count of ids: an added id 23 needs 24 here.
    /// </summary>
    public static int size = 23;
}
