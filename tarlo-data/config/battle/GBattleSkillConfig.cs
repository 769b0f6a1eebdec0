namespace TarloData;

/// <summary>A skill: who it reaches from where, what it does, and how it looks.</summary>
[Table(112)]
public partial class GBattleSkillConfig : BaseConfig
{
    public int key;
    [Text] public string name = "";
    /// <summary>Orders a sprite's skills, and so their buttons.</summary>
    public int skillsort;
    /// <summary>1 hits, 2 heals.</summary>
    [Within(1, 2)] public int type;
    /// <summary>1 the other side, 2 the caster's own.</summary>
    [Within(1, 2)] public int skilltarget;
    /// <summary>Rows from which the skill can be used.</summary>
    [Within(1, 3), Count(1, 3)] public int[] skillposition = [];
    /// <summary>Target rows: "2>1>3" the first that is filled, "1&amp;2" all of them, "1|3" one at random.</summary>
    public string skillrange = "";
    [RowOf<GElementTypeConfig>] public int skillelement;
    /// <summary>Rounds that the skill rests after use.</summary>
    [Within(0)] public int coolround;
    [Text] public string describe = "";
    /// <summary>The caster's attribute that the power scales.</summary>
    [RowOf<GAttributeConfig>] public int attributetype;
    [AboveZero] public float attributescale;
    [RowOf<GBattleBuffConfig>(Optional = true)] public int buffKey;
    [RowOf<GBattleStateConfig>(Optional = true)] public int stateKey;
    /// <summary>Special moves, <see cref="GGSpecialType"/>.</summary>
    [RowOf<GSpecialTypeConfig>(Optional = true)] public int[] specialArr = [];
    /// <summary>1: a hit turns the target to the skill's element.</summary>
    [Within(0, 1)] public int change;
    [RowOf<GBattleSkillPhaseConfig>] public int skillphase;
    /// <summary>Special talents that act on this skill, for its description.</summary>
    [FilledIn] public int[] talentArr = [];
    [Picture(ResourceId = true)] public string skillIcon = "";

    private const float _heavyScale = 3;

    /// <summary>A blow that wants an answer before it lands.</summary>
    public bool isHeavyBlow => type == EnumSkillEffectType.hit && attributescale >= _heavyScale;
}
