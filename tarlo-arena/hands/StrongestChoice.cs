using Battle;

namespace Tarlo.Arena;

/// <summary>Takes the attack with the largest numbers each time, whatever the fight asks for, and never heals.</summary>
internal static class StrongestChoice
{
    public static UnitOperateData choose(BattleUnit unit)
    {
        (int best, float most) = (0, 0);
        foreach (int id in unit.getSpellableSkillInfos().getSpellableSkillCfgIDList())
            if (GBattleSkillConfig.getG(id) is { type: EnumSkillEffectType.hit } skill && damageOf(unit, skill) is var damage && damage > most)
                (best, most) = (id, damage);
        return best == 0 ? new UnitOperateData { operateType = EnumUnitOperate.rest } : new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = best };
    }

    /// <summary>From all whom it strikes; where chance chooses the row, that of an average one.</summary>
    private static float damageOf(BattleUnit caster, GBattleSkillConfig skill)
    {
        int faction = caster.dyUnitData.faction;
        SList<int> rows = SkillHandle.getSkillProbableTargetRowNum(skill, faction);
        float targets = BattleDriverHandle.getStillAliveUnitsByFactionAndRows(SkillHandle.getSkillTargetFaction(skill, faction), rows)
            .Sum(target => target.dyUnitData.element == skill.skillelement ? GConstant.weakenRatio : 1);
        return skill.attributescale * (caster.dyUnitData.element == skill.skillelement ? GConstant.IncreaseRatio : 1)
            * (SkillRange.of(skill.skillrange).kind == SkillRange.ONE ? targets / rows.size() : targets);
    }
}
