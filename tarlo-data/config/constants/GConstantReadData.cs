namespace TarloData;

/// <summary>The numbers that tune the whole game. They are copied into <c>GConstant</c>, where all code reads them.</summary>
[SingleRow(101)]
public partial class GConstantReadData : BaseData
{
    /// <summary>Sprites that a new player owns.</summary>
    [RowOf<GSpriteInfoConfig>] public int[] baseSpriteArr = [];
    [Unread] public int spriteMaxlevel;
    /// <summary>Share of the wished sprite among those drawn.</summary>
    [Hundredths] public float spriteWishRate;
    [Picture] public string spriteRow1 = "";
    [Picture] public string spriteRow2 = "";
    [Picture] public string spriteRow3 = "";
    /// <summary>Random bonuses of monsters on secondary attributes.</summary>
    [AboveZero] public float[] enemyAttrAddRange = [];
    /// <summary>How many attributes those are spread over.</summary>
    [Within(1, 6)] public int enemyAttrAddNum;
    /// <summary>Weights of the rows 1 to 3.</summary>
    [Count(3), AboveZero] public int[] enemyRowWeight = [];
    [Unread] public int abilityActiveStoneNum;
    /// <summary>Share of the wished stone among those found.</summary>
    [Hundredths] public float stoneWishRate;
    [Picture] public string stoneNotExistsIcon = "";
    /// <summary>Weights of the levels that talents are born with.</summary>
    [AboveZero] public int[] spriteTaneltLevelWeight = [];
    [Picture] public string spriteTalentGreenUrl = "";
    [Picture] public string spriteTalentRedUrl = "";
    [Picture] public string spriteTalentEmptyUrl = "";
    [AboveZero] public int maxPowrCount;
    /// <summary>Seconds for one energy.</summary>
    [AboveZero] public int powerRecoverTime;
    /// <summary>The highest band of the sale shop.</summary>
    [AboveZero] public int advMaxlevel;
    /// <summary>Area level at which each difficulty opens.</summary>
    [Count(3), AboveZero] public int[] challengeOpenLevelArr = [];
    /// <summary>More essences at each difficulty.</summary>
    [Count(3), AboveZero, Hundredths] public float[] challengeEssenceRateArr = [];
    /// <summary>Level that areas may reach before any tower floor is won.</summary>
    [AboveZero] public int baseAreaLevelLimit;
    /// <summary>Minutes of an auto-run by place size.</summary>
    [Count(3), AboveZero] public int[] DsTimeArr = [];
    /// <summary>Its price in advertisement scrolls.</summary>
    [Count(3), AboveZero] public int[] DsCostArr = [];
    [Unread] public float confusionRate;
    /// <summary>What a favoured sprite gains.</summary>
    [AboveZero] public float advEnhanceRate;
    /// <summary>More area experience for each level that the player is ahead.</summary>
    [AboveZero] public float AdvLevelExploreRate;
    /// <summary>How much faster a sped-up battle runs.</summary>
    [Within(1.01)] public float battleSpeedRate;
    /// <summary>Rows of the dispatch grid.</summary>
    [AboveZero] public int dispatchFloorNum;
    /// <summary>[least, most] cells in a row.</summary>
    [Range, AboveZero] public int[] dispatchFloorCellNum = [];
    /// <summary>Elements in a grid.</summary>
    [Within(2, 5)] public int dispatchAreaElementNum;
    /// <summary>How much more a box holds.</summary>
    [AboveZero] public int dispatchBoxRate;
    /// <summary>Milliseconds, like the times below.</summary>
    [AboveZero] public int resttime;
    /// <summary>Share of life that a rest gives back as vitality.</summary>
    [AboveZero] public float restvitality;
    [AboveZero] public int movetime;
    [AboveZero] public int beforeActiontime;
    [AboveZero] public int insertCloseuptime;
    [AboveZero] public int afterActiontime;
    [Within(301)] public int unitDeadTime;
    /// <summary>Chance in the turn order.</summary>
    [AboveZero] public float roundSpeedCorrect;
    [Picture] public string buffIconUrl = "";
    [Picture] public string debuffIconUrl = "";
    /// <summary>A sprite that fights with its own element.</summary>
    [AboveZero] public float IncreaseRatio;
    /// <summary>A target of the skill's own element.</summary>
    [AboveZero] public float weakenRatio;
    [Unread] public string battleBackUrl = "";
    [Unread] public string battleCardBackUrl = "";
    /// <summary>[kind, weight] of how battles begin.</summary>
    [Weight] public int[][] battleBeginTypeWeightArr = [];
    /// <summary>More gold from a chest monster.</summary>
    [AboveZero] public int chestMonsterGoldRate;
    /// <summary>By favoured sprites in the team.</summary>
    [Count(4), AboveZero] public int[] chestMonsterAppearRate = [];
    /// <summary>[hits, heals].</summary>
    [Count(2), AboveZero] public int[] enemySkillWeightArr = [];
    [Picture] public string intentionBackward = "";
    [Picture] public string intentionForward = "";
    [Picture] public string intentionRest = "";
    [Picture] public string operateBackground = "";
    /// <summary>Days of a gift period.</summary>
    [AboveZero] public int islandResetTime;
    [Picture] public string islandShowUrl = "";
    [Text] public string islandDescribe = "";
    [Picture(Package = "Battle")] public string islandBattleGround = "";
    [AboveZero] public int maxTowerFloor;
    [Picture] public string towerShowUrl = "";
    [Text] public string towerDescribe = "";
    [Picture(Package = "Battle")] public string towerBattleGround = "";
    /// <summary>Energy for a run.</summary>
    [AboveZero] public int towerPowerCost;
    /// <summary>Strength of the monsters.</summary>
    [AboveZero] public float[] towerEnemyAttributeRate = [];
    [AboveZero] public int waresMinNum;
    [AboveZero] public int waresMaxNum;
    /// <summary>Hours.</summary>
    [AboveZero] public int waresRefreshTime;
    /// <summary>Hours.</summary>
    [AboveZero] public int diamondRefreshTime;
    [RowOf<GAdventurePlaceConfig>] public int guidePlaceId;
    [AboveZero] public int guideRoomNum;
    /// <summary>Kinds of the tutorial's rooms.</summary>
    public int[] guideRoomTypeArr = [];
    /// <summary>The team that the tutorial lends.</summary>
    [RowOf<GSpriteInfoConfig>] public int[] guideSelfSpriteArr = [];
    /// <summary>The monsters of its three battles.</summary>
    public int[][] guideEnemySpriteArr = [];
    [Unread] public int guideSpriteRare;
    [Unread] public int guideSpriteTalentLevel;
    /// <summary>The places of a new player.</summary>
    [RowOf<GAdventurePlaceConfig>] public int[] guideFirstPlaceArr = [];
    /// <summary>Their sizes: a set of the flags 1, 2 and 4.</summary>
    [AboveZero] public int guideFirstPlaceSize;
    /// <summary>The blessings that it offers.</summary>
    [RowOf<GAdventureBlessingConfig>] public int[] guideBlessAttributeArr = [];
    /// <summary>[resource, amount] of each battle.</summary>
    [RowOf<GResConfig>] public int[][] guideBattleRoomDrop1 = [];
    [RowOf<GResConfig>] public int[][] guideBattleRoomDrop2 = [];
    [RowOf<GResConfig>] public int[][] guideBattleRoomDrop3 = [];
    [AboveZero] public int guideAdventureExp;
    /// <summary>The first egg holds this rarity,</summary>
    [Within(3, 4)] public int firstOpenEggRare;
    /// <summary>and this sprite.</summary>
    [RowOf<GSpriteInfoConfig>] public int firstOpenEggSpriteId;
    [Sound(ResourceId = false)] public string mainMusic = "";
    [Sound(ResourceId = false)] public string towerMusic = "";
    [Unread] public string islandMusic = "";
    [Picture] public string skillDetailAnd = "";
    [Picture] public string skillDetailOr = "";
    [Picture] public string skillDetailLt = "";
    [Picture] public string skillDetailGt = "";
    [Picture] public string skillDetailEmpty = "";
    [Picture] public string skillDetailRed = "";
    [Picture] public string skillDetailGreen = "";
    [Picture] public string skillDetailYellow = "";
    /// <summary>Scrolls for a video.</summary>
    [AboveZero] public int adCouponsNum;
    /// <summary>Videos of a day that give them.</summary>
    [AboveZero] public int dayMaxAdCoupons;
    /// <summary>Scrolls given each day.</summary>
    [AboveZero] public int dayAdCouponsNum;
    /// <summary>Videos of a day that count.</summary>
    [AboveZero] public int dayAdMaxCount;
    [Unread] public int[] rouletteRewardRate = [];
    [Unread] public int[] onlineRouletteCount = [];
    [Unread] public int maxRouletteCount;
    [Unread] public int tokenResetDay;
    [Unread] public int invitationResetDay;
    [Unread] public int invitationMaxCount;
}
