namespace TarloData;

/// <summary>A species of sprite: its growth, skills, talents and pictures.</summary>
[Table(126), Saved(nameof(name))]
public partial class GSpriteInfoConfig : BaseConfig
{
    public int id;
    [Text] public string name = "";
    /// <summary>1: can come out of an egg of its element. Others exist as monsters and gifts only.</summary>
    [Within(0, 1)] public int isOpen;
    [RowOf<GElementTypeConfig>] public int likeElement;
    [Text] public string describe = "";
    /// <summary>The battle row that the sprite takes when it joins a team; 0: the row that suits most of its skills.</summary>
    [Within(0, 3)] public int hobbyRow;
    /// <summary>The slots of the stone plate, each for stones of one shape.</summary>
    [RowOf<GStoneShapeConfig>] public int[] stoneShape = [];
    /// <summary>The essence that level steps cost.</summary>
    [RowOf<GResConfig>] public int levelUpElement;
    /// <summary>The anima that promotion steps cost.</summary>
    [RowOf<GResConfig>] public int promoteAnima;
    [RowOf<GBattleSkillConfig>] public int[] skillArr = [];
    /// <summary>The pool that a sprite's talents are drawn from.</summary>
    [RowOf<GSpriteTalentConfig>] public int[] talentArr = [];
    [AboveZero] public int hp;
    [AboveZero] public int atk;
    /// <summary>Growth bands: [up to level, life a level, attack a level].</summary>
    public float[][] attributeUp = [];
    /// <summary>What each promotion adds in turn: [attribute, amount].</summary>
    public float[][] secondaryAttributeUp = [];
    [AboveZero] public float speed;
    public float hit;
    public float crit;
    public float def;
    public float dodge;
    public float toughness;
    [Picture(ResourceId = true)] public string headUrl = "";
    [Picture(ResourceId = true)] public string cardUrl = "";
    [Picture(ResourceId = true)] public string bodyUrl = "";
}
