using TarloData;

namespace Battle;

/// <summary>The abnormal state that a skill or ability puts on; key 0 for none.</summary>
public class SkillStateRuntimeInfo
{
    public int stateKey;

    public SkillStateRuntimeInfo(int stateKey) => this.stateKey = stateKey;

    public SkillStateRuntimeInfo(DYBattleSkillData skill) => stateKey = skill.replaceStateKey >= 1 ? skill.replaceStateKey : skill.skillConfig!.stateKey;
}
