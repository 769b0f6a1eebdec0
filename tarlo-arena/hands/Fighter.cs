/*
 * Copies what a choice depends on out of a live battle unit, so that hits, heals, steps and
 * effects can be tried without changing that unit's numbers. The constructor reads the unit once;
 * after that the methods work on the struct's own fields alone. Vitality and life are tied
 * together: rest, beHealed and beHit all keep vit at or below hp, and isStanding reads one or the
 * other.
 */
using System.Runtime.CompilerServices;
using Battle;

namespace Tarlo.Arena;

/// <summary>A unit as a player sees it, and what he expects to become of it.</summary>
internal struct Fighter
{
    /// <summary>
    /// Caps skills and also sets the length of Rests, so that a position in skills is a valid index
    /// into rests.
    /// </summary>
    private const int _mostSkills = 8;

    public readonly BattleUnit unit;
    public readonly GBattleSkillConfig[] skills;
    /// <summary>Rounds that each skill still rests.</summary>
    public Rests rests;

    private readonly bool _isDuel;
    public readonly bool isOwn;
    public readonly float whole;
    public readonly float speed;
    public int row, element, silence;
    public bool isImprisoned, isWeak, hasBuff, hasDebuff;
    public float vit, hp, atk, def, dodge, hit, crit;

    /// <summary>What a monster shows that it will cast in this round; null for a step or a rest.</summary>
    public readonly GBattleSkillConfig? plan;

    public Fighter(BattleUnit unit, int ownFaction)
    {
        DYBattleUnitData data = unit.dyUnitData;
        AttributePackage attributes = data.attrPackage;
        this.unit = unit;
        skills = [.. unit.skillSMap.Select(skill => skill.config).Take(_mostSkills)];
        // Position i in rests belongs to position i in skills, so the two must keep the same
        // order.
        for (int i = 0; i < skills.Length; i++)
            rests[i] = unit.skillSMap[i].dySkillData.execCD;
        (isOwn, _isDuel) = (data.faction == ownFaction, BattleDriverHandle.isDuel);
        (row, element, vit, hp) = (data.rowNum, data.element, data.vit, data.hp);
        (whole, speed) = (attributes[GAttributeType.Hp], attributes[GAttributeType.Speed]);
        (atk, def, dodge) = (attributes[GAttributeType.Atk], attributes[GAttributeType.Def], attributes[GAttributeType.Dodge]);
        (hit, crit) = (attributes[GAttributeType.Hit], attributes[GAttributeType.Crit]);
        isImprisoned = unit.stateCtrl.hasState(EnumStateType.imprison);
        isWeak = unit.stateCtrl.hasState(EnumStateType.weak);
        silence = unit.stateCtrl.getRemainRound(EnumStateType.silence);
        // On its last round a buff is worth giving again.
        int[] rounds = unit.buffCtrl.getBuffMaxRound();
        (hasBuff, hasDebuff) = (rounds[EnumBuffType.buff] > 1, rounds[EnumBuffType.debuff] > 1);
        if (data.AIOperate is { operateType: EnumUnitOperate.spellSkill } shown)
            plan = GBattleSkillConfig.getG(shown.skillCfgId);
    }

    /// <summary>In a duel nobody is knocked out before his life is gone.</summary>
    public readonly bool isStanding => (_isDuel ? hp : vit) > 0;

    /// <summary>
    /// Restores a share of whole, not of what is left, up to hp. Unlike beHealed it does not look
    /// at isWeak.
    /// </summary>
    public void rest() => vit = Math.Min(hp, vit + whole * GConstant.restvitality);

    public void endRound()
    {
        // Stops at 0, so a skill that is ready stays ready.
        for (int i = 0; i < skills.Length; i++)
            rests[i] = Math.Max(0, rests[i] - 1);
    }

    public void beHealed(float amount)
    {
        if (!isWeak)
            vit = Math.Min(hp, vit + amount);
    }

    /// <summary>Vitality takes it before life does.</summary>
    public void beHit(float amount, bool penetrates)
    {
        // What vitality cannot absorb. With vit 30 and hp 100, a hit of 50 leaves a rest of 20, so
        // hp 80 and vit 0; if it penetrates, hp falls to 50. hp is set before vit, because
        // isStanding must see the state before the hit and vit is capped by the new hp.
        float rest = Math.Max(0, amount - vit);
        hp = Math.Max(0, hp - (penetrates && isStanding ? amount : rest));
        vit = Math.Min(hp, Math.Max(0, vit - amount));
    }

    public void step(int rows)
    {
        // A step that would leave the board is dropped whole, not shortened to the edge.
        if (!isImprisoned && row + rows is >= 1 and <= Board.ROWS)
            row += rows;
    }

    public void take(GBattleBuffConfig buff)
    {
        // One effect of each sign at a time: a second buff is ignored while hasBuff is set, though
        // a debuff can still land.
        if (buff.value > 0 ? hasBuff : hasDebuff)
            return;
        (hasBuff, hasDebuff) = (hasBuff || buff.value > 0, hasDebuff || buff.value < 0);
        switch (buff.attributeKey)
        {
            // Attack is scaled while the others are added to: at atk 100 a value of 0.2 makes 120.
            case GAttributeType.AtkUp: atk *= 1 + buff.value; break;
            case GAttributeType.Def: def += buff.value; break;
            case GAttributeType.Dodge: dodge += buff.value; break;
            case GAttributeType.Hit: hit += buff.value; break;
            case GAttributeType.Crit: crit += buff.value; break;
        }
    }

    public void take(GBattleStateConfig state)
    {
        switch (state.type)
        {
            case EnumStateType.silence: silence = state.round; break;
            case EnumStateType.imprison: isImprisoned = true; break;
            case EnumStateType.weak: isWeak = true; break;
        }
    }

    /// <summary>
    /// The eight counters lie inside the struct, so a copied Fighter gets its own; an ordinary
    /// array would be shared between the copies.
    /// </summary>
    [InlineArray(_mostSkills)]
    public struct Rests
    {
        private int _first;
    }
}
