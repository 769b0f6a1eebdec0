using Battle;

namespace Tarlo.Arena;

/// <summary>Takes the attack with the largest numbers each time, whatever the fight asks for, and never heals.</summary>
internal static class StrongestChoice
{
    public static UnitOperateData choose(BattleUnit unit)
    {
        int best = 0;
        float most = -1;
        foreach (int id in unit.getSpellableSkillInfos().getSpellableSkillCfgIDList())
        {
            GBattleSkillConfig skill = GBattleSkillConfig.getG(id)!;
            if (skill.type != EnumSkillEffectType.cure && SensibleChoice.damageOf(unit, skill) is var damage && damage > most)
                (best, most) = (id, damage);
        }
        return best == 0 ? new UnitOperateData { operateType = EnumUnitOperate.rest } : new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = best };
    }
}
