namespace TarloData;

/// <summary>The player's whole state. Each section belongs to the game system of the same name.</summary>
[JsonRecord]
public partial class PlayerData : PlayerBaseSaveData
{
    /// <summary>The version of saves. It rises by one with each step in "upgrades", which brings older ones up to it.</summary>
    public const int VERSION = 6;

    public SDAdventureData adventure = new();
    public SDLoginData login = new();
    public SDAchievementData achievement = new();
    public SDEmailData email = new();
    public SDBattleData battle = new();
    public SDBagData bag = new();
    public SDUserData user = new();
    public SDPvpData pvp = new();
    public SDSpriteData sprite = new();
    public SDShopData shop = new();
    public SDDispatchData dispatch = new();
    public SDGuideData guide = new();
    public KeptThings kept = new();
}
