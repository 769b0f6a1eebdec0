namespace TarloData;

/// <summary>The player's whole state. Each section belongs to the game system of the same name.</summary>
[JsonRecord]
public partial class PlayerData : PlayerBaseSaveData
{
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
