/*
 * Puts a number on each skill the unit can cast and on a step up or down, and answers the
 * operation worth most. choose takes healing or damage for a skill, adds what stepping says of the
 * row it leads to, and then sets moving against the best sum. Both healing and damage hand reach a
 * worth for one target, which it adds up over the rows that the skill strikes. It looks one
 * operation ahead, keeps no state and reads the living units through BattleDriverHandle.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>Chooses as a player does who looks at the board: the skill that takes or gives most, and no stroke more than needed.</summary>
public static class SensibleChoice
{
    /// <summary>
    /// Weights that bring unlike gains to one scale, where 1 is a point of vitality taken from a
    /// standing enemy.
    /// </summary>
    private const float _healWorth = 0.8f, _wakingWorth = 1.5f, _clearingWorth = 0.2f, _knockOutWorth = 1.5f, _effectWorth = 0.1f, _spreadWorth = 1;
    private const int _rows = 3;

    public static UnitOperateData choose(BattleUnit unit)
    {
        SList<int> skills = unit.getSpellableSkillInfos().getSpellableSkillCfgIDList();
        int best = 0;
        // Starting from 0 leaves out skills worth nothing or less; of equal ones the first stays.
        float most = 0;
        foreach (int id in skills)
        {
            GBattleSkillConfig skill = GBattleSkillConfig.getG(id)!;
            float worth = (skill.type == EnumSkillEffectType.cure ? healing(unit, skill) : damage(unit, skill)) + stepping(unit, skill);
            if (worth > most)
                (best, most) = (id, worth);
        }
        OperateBtnInfos buttons = unit.getFunctionBtnInfos();
        foreach (int button in (ReadOnlySpan<int>)[EnumOperateFunctionialBtn.up, EnumOperateFunctionialBtn.down])
        {
            // The buttons lie around rest, so the difference is the step: from row 2, the button
            // just below rest leads to row 1.
            int row = unit.dyUnitData.rowNum + button - EnumOperateFunctionialBtn.rest;
            if (buttons.getFunctionInfoByOperateKey(button)!.spellable && moving(unit, row) > most)
                return new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = row };
        }
        // With no skill of any worth and no step that pays, chance decides between whatever is
        // possible.
        return best == 0 ? HeadlessBattle.choose(unit) : new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = best };
    }

    /// <summary>Some skills take their caster along.</summary>
    private static float stepping(BattleUnit unit, GBattleSkillConfig skill)
    {
        // Row numbers grow toward the back. A skill with neither special keeps its row and must
        // answer 0 here: moving would count the unit itself in the target row and take off one
        // attack.
        int row = unit.dyUnitData.rowNum + (skill.specialArr.Contains(GGSpecialType.Backward) ? 1 : skill.specialArr.Contains(GGSpecialType.Forward) ? -1 : 0);
        return row == unit.dyUnitData.rowNum || row is < 1 or > _rows ? 0 : moving(unit, row);
    }

    /// <summary>Whoever stands alone is hurt by fewer hits, and so are those whom it leaves.</summary>
    private static float moving(BattleUnit unit, int row)
    {
        // The −1 leaves out the unit itself. Leaving two companions for an empty row gives 2 − 0,
        // so twice its attack; joining two from a row of its own gives −2.
        int here = BattleDriverHandle.getAliveUnitByFactionAndRowNum(unit.dyUnitData.faction, unit.dyUnitData.rowNum).size() - 1;
        int there = BattleDriverHandle.getAliveUnitByFactionAndRowNum(unit.dyUnitData.faction, row).size();
        return (here - there) * unit.dyUnitData.attrPackage[GAttributeType.Atk] * _spreadWorth;
    }

    /// <summary>What an attack takes from all whom it strikes, by its numbers alone.</summary>
    internal static float damageOf(BattleUnit caster, GBattleSkillConfig skill)
    {
        float power = powerOf(caster, skill);
        return reach(caster.dyUnitData.faction == EnumUnitFaction.player ? EnumUnitFaction.monster : EnumUnitFaction.player, skill,
            target => power * (target.dyUnitData.element == skill.skillelement ? GConstant.weakenRatio : 1));
    }

    private static float damage(BattleUnit caster, GBattleSkillConfig skill)
    {
        // The effect is added outside worthOf, so each target struck brings it in full, even one
        // that is already down.
        float power = powerOf(caster, skill), effect = effectOf(caster, skill);
        return reach(caster.dyUnitData.faction == EnumUnitFaction.player ? EnumUnitFaction.monster : EnumUnitFaction.player, skill, target => effect +
            worthOf(target, power * (target.dyUnitData.element == skill.skillelement ? GConstant.weakenRatio : 1) * doubled(target, skill, GGSpecialType.Terminat)));
    }

    /// <summary>Whoever is knocked out no longer counts; striking it only clears the way to those behind.</summary>
    private static float worthOf(BattleUnit target, float damage) =>
        !target.isAction ? _clearingWorth * Math.Min(damage, target.dyUnitData.hp)
        : damage >= target.dyUnitData.vit ? _knockOutWorth * target.dyUnitData.vit
        : damage;

    /// <summary>
    /// Healing counts only up to the vitality that is missing: with 50 missing, a power of 80 is
    /// worth 50 × 0.8 = 40, or 50 × 1.5 = 75 if it wakes somebody from a coma.
    /// </summary>
    private static float healing(BattleUnit caster, GBattleSkillConfig skill)
    {
        float power = powerOf(caster, skill), effect = effectOf(caster, skill);
        return reach(caster.dyUnitData.faction, skill, target => effect + (target.isComa() ? _wakingWorth : _healWorth) *
            Math.Min(power * doubled(target, skill, GGSpecialType.Rescue), target.dyUnitData.attrPackage[GAttributeType.Vit] - target.dyUnitData.vit));
    }

    /// <summary>
    /// The caster's side of the sum; the target's element is reckoned by the callers, since it
    /// differs from one target to the next.
    /// </summary>
    private static float powerOf(BattleUnit caster, GBattleSkillConfig skill) =>
        caster.dyUnitData.attrPackage[skill.attributetype] * skill.attributescale * (caster.dyUnitData.element == skill.skillelement ? GConstant.IncreaseRatio : 1);

    /// <summary>What a buff or state is worth on each target.</summary>
    private static float effectOf(BattleUnit caster, GBattleSkillConfig skill) =>
        skill.buffKey > 0 || skill.stateKey > 0 ? caster.dyUnitData.attrPackage[GAttributeType.Atk] * _effectWorth : 0;

    private static float doubled(BattleUnit target, GBattleSkillConfig skill, int special) => target.isComa() && skill.specialArr.Contains(special) ? 2 : 1;

    /// <summary>The worth of all targets; where chance chooses the row, that of an average one.</summary>
    private static float reach(int faction, GBattleSkillConfig skill, Func<BattleUnit, float> worth)
    {
        SkillRange range = SkillRange.of(skill.skillrange);
        // Rows without living units drop out here, so they neither lower the average nor pass for
        // the first row.
        var rows = range.rows.Select(row => BattleDriverHandle.getAliveUnitByFactionAndRowNum(faction, row)).Where(row => !row.isEmpty()).Select(row => row.Sum(worth)).ToList();
        // With rows worth 30 and 60, ALL gives 90, ONE 45 and any other kind 30, the first in the
        // range's order. The test for none must come first, as Average and rows[0] throw on an
        // empty list.
        return rows.Count == 0 ? 0 : range.kind switch { SkillRange.ALL => rows.Sum(), SkillRange.ONE => rows.Average(), _ => rows[0] };
    }
}
