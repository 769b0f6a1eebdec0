using TarloData;

namespace Battle;

/// <summary>The special moves of a skill: its own, then those that abilities have added.</summary>
public class SkillEffectRuntimeInfo
{
    public SList<int> spacialList = new();

    public SkillEffectRuntimeInfo(DYBattleSkillData skill)
    {
        foreach (int special in skill.skillConfig!.specialArr)
            spacialList.add(special);
        foreach (int special in skill.addSkillSpacialList)
            spacialList.add(special);
    }
}
