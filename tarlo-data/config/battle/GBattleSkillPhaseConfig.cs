namespace TarloData;

/// <summary>How a skill is shown: its effect, its sound and the moments at which it hits.</summary>
[Table(113)]
public partial class GBattleSkillPhaseConfig : BaseConfig
{
    public int key;
    /// <summary>Milliseconds.</summary>
    [AboveZero] public int skilltime;
    /// <summary>One of <see cref="EnumEffectPosType"/>.</summary>
    [Unread] public int type;
    [Effect] public string animName = "";
    [Sound] public string effectUrl = "";
    /// <summary>1: upside down when a monster casts it.</summary>
    [Within(0, 1)] public int verticalFlip;
    /// <summary>1: mirrored when a monster casts it.</summary>
    [Within(0, 1)] public int horizontalFlip;
    /// <summary>Hit moments: [seconds after the start, share of the result].</summary>
    public float[][] damageNode = [];
}
