namespace TarloData;

/// <summary>The state of a unit's skill. Gains of abilities last until the round ends; those by target go by the target's serial id.</summary>
[DynamicData(EnumDynamicType.battleSkill)]
public partial class DYBattleSkillData
{
    public int cfgID;
    [Kept] public GBattleSkillConfig? skillConfig;
    public float runtimeScale = 1;
    public SMap<long, float> runtimeTargetsScale = new();
    public float accurateGain;
    public SMap<long, float> accurateGainTargets = new();
    public float critGain;
    public SMap<long, float> critGainTargets = new();
    /// <summary>Take the place of the skill's own buff and state.</summary>
    public int replaceBuffKey;
    public int replaceStateKey;
    public SList<int> addSkillSpacialList = new();
    /// <summary>Rounds until the skill is ready.</summary>
    public int execCD;
    /// <summary>In a duel, the thresholds for hit and critical hit, drawn from the room's seed.</summary>
    [Kept] public float[] chanceThresholdArr = [];
}
