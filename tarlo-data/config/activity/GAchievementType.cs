/*
 * Numbers what achievements count, from 1 up. Whoever records progress must tell the two sorts
 * apart: reaching level 4 and then 5 makes 5, but opening 4 eggs and then 5 makes 9.
 */
namespace TarloData;

/// <summary>What achievements count. 1 to 6 and 19 hold a level; the others add up.</summary>
public static class GAchievementType
{
    public const int AdventureLevel = 1;
    public const int FlameLandLevel = 2;
    public const int IceLandLevel = 3;
    public const int NatureLandLevel = 4;
    public const int GroundLandLevel = 5;
    public const int LightningLandLevel = 6;
    public const int OpenSpriteEgg = 7;
    public const int SpriteClassA = 8;
    public const int SpriteClassS = 9;
    public const int SpriteClassSS = 10;
    public const int SpriteUpgrade = 11;
    public const int SpritePromotion = 12;
    public const int TalentBreach = 13;
    public const int TalentRecast = 14;
    public const int PurpleStone = 15;
    public const int OrangeStone = 16;
    public const int StrengthenStone = 17;
    public const int SplitStone = 18;
    public const int SkyTower = 19;
    public const int Dispatch = 20;
    public const int DispatchBox = 21;
    public const int ShopBuy = 22;
    public const int SpriteEvolution = 23;

    /// <summary>
    /// One more than the highest number, 23, so an array of this length can be indexed by type. A
    /// new highest constant has to raise it.
    /// </summary>
    public static int size = 24;
}
