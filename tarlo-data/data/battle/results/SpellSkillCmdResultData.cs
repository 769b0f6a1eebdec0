using TarloData;

namespace Battle;

/// <summary>What a skill did.</summary>
public class SpellSkillCmdResultData
{
    public int skillCfgID;
    /// <summary>One of <see cref="EnumSkillEffectType"/>.</summary>
    public int skillEffectType;
    public SList<BattleSkillTargetResultData> targetDatas = new();
}
