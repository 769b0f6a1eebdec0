/*
 * Names the analytics records: the BI classes pass these constants to their BIData attribute,
 * which ties each class to its key. They have to stay compile-time constants, since C# doesn't
 * accept a static readonly field as an attribute argument.
 */
namespace TarloData;

/// <summary>The log keys of the analytics records.</summary>
public static class EnumBI
{
    public const string adStart = "adStart";
    public const string adFinish = "adFinish";
    public const string adFail = "adFail";
    public const string gGuide = "gGuide";
    public const string adventure = "adventure";
    public const string spriteUpgrade = "spriteUpgrade";
    public const string curTower = "curTower";
    public const string adventureGameLeveling = "adventureGameLeveling";
    public const string spriteEvolution = "spriteEvolution";
    public const string spriteBreach = "spriteBreach";
    public const string spriteRecast = "spriteRecast";
    public const string spriteRelease = "spriteRelease";
    public const string stoneStrengthen = "stoneStrengthen";
    public const string saleShopBuy = "saleShopBuy";
    public const string pvpInfo = "pvpInfo";
}
