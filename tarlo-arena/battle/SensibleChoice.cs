using Battle;

namespace Tarlo.Arena;

/// <summary>Chooses as a player does who looks at the board: the skill that takes or gives most, and no stroke more than needed.</summary>
public static class SensibleChoice
{
    private const float _healWorth = 0.8f, _wakingWorth = 1.5f, _clearingWorth = 0.2f, _knockOutWorth = 1.5f;

    public static UnitOperateData choose(BattleUnit unit)
    {
        SList<int> skills = unit.getSpellableSkillInfos().getSpellableSkillCfgIDList();
        int best = 0;
        float most = 0;
        foreach (int id in skills)
        {
            GBattleSkillConfig skill = GBattleSkillConfig.getG(id)!;
            float worth = skill.type == EnumSkillEffectType.cure ? healing(unit, skill) : damage(unit, skill);
            if (worth > most)
                (best, most) = (id, worth);
        }
        return best == 0 ? HeadlessBattle.choose(unit) : new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = best };
    }

    private static float damage(BattleUnit caster, GBattleSkillConfig skill)
    {
        float power = powerOf(caster, skill);
        return targets(caster.dyUnitData.faction == EnumUnitFaction.player ? EnumUnitFaction.monster : EnumUnitFaction.player, skill)
            .Sum(target => worthOf(target, power * (target.dyUnitData.element == skill.skillelement ? GConstant.weakenRatio : 1)));
    }

    /// <summary>Whoever is knocked out no longer counts; striking it only clears the way to those behind.</summary>
    private static float worthOf(BattleUnit target, float damage) =>
        !target.isAction ? _clearingWorth * Math.Min(damage, target.dyUnitData.hp)
        : damage >= target.dyUnitData.vit ? _knockOutWorth * target.dyUnitData.vit
        : damage;

    private static float healing(BattleUnit caster, GBattleSkillConfig skill)
    {
        float power = powerOf(caster, skill);
        return targets(caster.dyUnitData.faction, skill)
            .Sum(target => Math.Min(power, target.dyUnitData.attrPackage[GAttributeType.Vit] - target.dyUnitData.vit) * (target.isComa() ? _wakingWorth : _healWorth));
    }

    private static float powerOf(BattleUnit caster, GBattleSkillConfig skill) =>
        caster.dyUnitData.attrPackage[GAttributeType.Atk] * skill.attributescale * (caster.dyUnitData.element == skill.skillelement ? GConstant.IncreaseRatio : 1);

    private static IEnumerable<BattleUnit> targets(int faction, GBattleSkillConfig skill)
    {
        SkillRange range = SkillRange.of(skill.skillrange);
        var rows = range.rows.Select(row => BattleDriverHandle.getAliveUnitByFactionAndRowNum(faction, row)).Where(row => !row.isEmpty());
        return (range.kind == SkillRange.ALL ? rows : rows.Take(1)).SelectMany(row => row);
    }
}
