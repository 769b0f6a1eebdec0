using TarloData;

namespace Battle;

/// <summary>The buff that a skill or ability puts on; key 0 for none.</summary>
public class SkillBuffRuntimeInfo
{
    public int buffKey;
    public bool isBeforeBattle;

    public SkillBuffRuntimeInfo(int buffKey, bool isBeforeBattle) => (this.buffKey, this.isBeforeBattle) = (buffKey, isBeforeBattle);

    public SkillBuffRuntimeInfo(DYBattleSkillData skill) => buffKey = skill.replaceBuffKey >= 1 ? skill.replaceBuffKey : skill.skillConfig!.buffKey;
}
