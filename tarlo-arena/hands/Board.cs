/*
 * Plays an operation through in thought and answers a number, higher being better for the side of
 * the choosing unit. The constructor notes the living units in _now; after refills _field from it,
 * carries out the choice, lets the others act for the rest of this round and through the next, and
 * weighs the field in between. act settles on a skill by plan or by findBest, and cast applies it
 * with reachOf and amountOf, all on _field. No dice are thrown: dodging, critical hits and rows
 * struck by chance enter as factors. Since after overwrites _field, two calls on one board must
 * not overlap.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>The battle as a player thinks it on, in averages: for him a hit that lands half the time hurts half as much.</summary>
internal sealed class Board
{
    public const int ROWS = 3;

    /// <summary>
    /// Counts the current round too, so 2 means the rest of this one and one more.
    /// </summary>
    private const int _rounds = 2;
    /// <summary>The next round counts once. What is nearer is less of a guess.</summary>
    private const float _atOnce = 0.5f, _thisRound = 2;
    /// <summary>What it is worth beside vitality that somebody stands, in whole lives, and life on each side.</summary>
    private const float _standing = 0.45f, _ownLife = 1, _theirLife = 0.6f, _decided = 10;
    /// <summary>Of a monster's best skill, in a round that it hasn't planned yet.</summary>
    private const float _unknownPlan = 0.75f;
    /// <summary>
    /// Used only by gain, to choose a skill for the others; the outcome itself is judged by weigh.
    /// </summary>
    private const float _clearing = 0.15f, _waking = 1.5f, _healing = 0.9f;

    /// <summary>
    /// How things stood when the board was made; _field is where the thinking changes them. Both
    /// share one indexing, which _me, _later and _order rely on.
    /// </summary>
    private readonly Fighter[] _now;
    private readonly Fighter[] _field;
    private readonly int _me;
    private readonly int[] _later, _order;
    private readonly bool _isDuel = BattleDriverHandle.isDuel;

    public Board(BattleUnit unit)
    {
        int own = unit.dyUnitData.faction;
        _now = [.. BattleDriverHandle.getStillAliveUnits(BattleDriverHandle.getBattleDriver()!.units).Select(one => new Fighter(one, own))];
        _field = new Fighter[_now.Length];
        // The unit must be among the living, or this is −1 and every later use of it falls outside
        // the arrays.
        _me = Array.FindIndex(_now, fighter => fighter.unit == unit);
        // Equal speeds keep the battle's own order, as the sort is stable.
        _order = [.. Enumerable.Range(0, _now.Length).OrderByDescending(i => _now[i].speed)];
        // A monster that has acted shows no plan any more. An opponent in a duel never shows one.
        _later = [.. _order.Where(i => _now[i].isOwn || _isDuel ? _now[i].speed < _now[_me].speed : _now[i].unit.dyUnitData.AIOperate != null)];
    }

    /// <summary>How the unit's side stands if it does that: at once, at the end of the round and of the next one.</summary>
    public float after(UnitOperateData choice)
    {
        // Every choice has to start from the same standing, or it would be judged on top of the
        // one before.
        _now.CopyTo(_field, 0);
        ref Fighter me = ref _field[_me];
        switch (choice.operateType)
        {
            // The skill must be one of the unit's own. Whether it can be cast isn't asked again
            // here.
            case EnumUnitOperate.spellSkill: cast(_me, Array.FindIndex(me.skills, skill => skill.key == choice.skillCfgId), 1); break;
            case EnumUnitOperate.move: me.row = choice.moveToRowNum; break;
            default: me.rest(); break;
        }
        float worth = _atOnce * weigh();
        // A monster acts in this round only if it has a plan; own units and duellists choose for
        // themselves in act.
        foreach (int i in _later)
            if (_field[i].isOwn || _isDuel || _now[i].plan != null)
                act(i, 1, _now[i].plan);
        worth += _thisRound * weigh();
        // Skipped once a side is down; the last weighing then repeats the one before. Standings of
        // 10, 6 and 4 give 0.5 × 10 + 2 × 6 + 4 = 21.
        for (int round = 1; round < _rounds && isOpen; round++)
        {
            foreach (ref Fighter fighter in _field.AsSpan())
                fighter.endRound();
            // Everybody acts here, the choosing unit included, and no plan is passed, so each
            // takes its best skill.
            foreach (int i in _order)
                act(i, _field[i].isOwn || _isDuel ? 1 : _unknownPlan);
        }
        return worth + weigh();
    }

    private bool isOpen => stands(true) && stands(false);

    private bool stands(bool isOwn)
    {
        foreach (ref Fighter fighter in _field.AsSpan())
            if (fighter.isOwn == isOwn && fighter.isStanding)
                return true;
        return false;
    }

    /// <summary>
    /// An own fighter with 40 of 100 vitality and 80 life counts 40 + 45 + 80 = 165; the same one
    /// opposite counts −85 − 48 = −133. Who has fallen still counts by life.
    /// </summary>
    private float weigh()
    {
        float worth = 0, whole = 0;
        foreach (ref Fighter fighter in _field.AsSpan())
        {
            float standing = fighter.isStanding ? fighter.vit + _standing * fighter.whole : 0;
            worth += fighter.isOwn ? standing + _ownLife * fighter.hp : -standing - _theirLife * fighter.hp;
            whole += fighter.whole;
        }
        // Ten times the average whole of all on the field, so that ending the battle outweighs
        // ordinary damage whatever the level.
        float decided = _decided * whole / _field.Length;
        return worth + (!stands(true) ? -decided : !stands(false) ? decided : 0);
    }

    // ---- what the others will do ----

    private void act(int i, float share, GBattleSkillConfig? plan = null)
    {
        if (!_field[i].isStanding || !isOpen)
            return;
        // Without a plan this gives −1. A plan that can no longer be cast, say because the caster
        // was pushed to another row, also gives way to the best skill.
        int planned = Array.IndexOf(_field[i].skills, plan);
        int skill = planned >= 0 && canCast(i, planned) ? planned : findBest(i);
        if (skill >= 0)
            cast(i, skill, share);
        else if (_field[i].isOwn || _isDuel)
            _field[i].rest();
        // May go below 0; canCast takes only what is above 0 for silence.
        _field[i].silence--;
    }

    /// <summary>
    /// Answers −1 if no skill can be cast or none gains anything, such as a cure when nobody is
    /// hurt.
    /// </summary>
    private int findBest(int i)
    {
        (int best, float most) = (-1, 0);
        for (int skill = 0; skill < _field[i].skills.Length; skill++)
            if (canCast(i, skill) && gain(i, skill) is var worth && worth > most)
                (best, most) = (skill, worth);
        return best;
    }

    /// <summary>What a skill gives or takes at once.</summary>
    private float gain(int i, int skill)
    {
        GBattleSkillConfig config = _field[i].skills[skill];
        bool cures = config.type == EnumSkillEffectType.cure;
        Reach reach = reachOf(config, _field[i].isOwn);
        float sum = 0;
        foreach (ref Fighter target in _field.AsSpan())
            if (reach.contains(target))
            {
                // A blow that fells counts the vitality left plus the worth of standing, however
                // hard it is: at 30 of 100 vitality, 30 or more gives 30 + 45 = 75, but 29 gives
                // 29.
                float amount = amountOf(_field[i], target, config);
                sum += cures ? (target.isWeak ? 0 : Math.Min(amount, target.hp - target.vit)) * (target.isStanding ? _healing : _waking)
                    : !target.isStanding ? _clearing * amount
                    : amount >= target.vit ? target.vit + _standing * target.whole
                    : amount;
            }
        return sum * reach.share;
    }

    // ---- the rules, on average ----

    private bool canCast(int i, int skill)
    {
        ref Fighter fighter = ref _field[i];
        GBattleSkillConfig config = fighter.skills[skill];
        // Silence bars only skills without a cooldown. The row is that of the field, so a fighter
        // moved in thought can lose or gain skills.
        return fighter.rests[skill] == 0 && !(fighter.silence > 0 && config.coolround == 0) && Array.IndexOf(config.skillposition, fighter.row) >= 0
            && reachOf(config, fighter.isOwn).rows != 0;
    }

    /// <param name="rows">A bit for each row that may be struck.</param>
    /// <param name="share">The chance of each.</param>
    private readonly record struct Reach(bool isOwn, int rows, float share)
    {
        /// <summary>
        /// The shift binds before the &amp;: rows of binary 1010 hold rows 1 and 3. Life decides,
        /// not vitality, so the fallen can be struck and woken.
        /// </summary>
        public bool contains(in Fighter fighter) => fighter.isOwn == isOwn && fighter.hp > 0 && (rows >> fighter.row & 1) != 0;
    }

    private Reach reachOf(GBattleSkillConfig skill, bool isCasterOwn)
    {
        // The skill is asked as if a player cast it, which tells whether it aims at the caster's
        // side; the second == turns that round for the other side. An opponent's cure gives true
        // == false, its own side; its attack false == false, ours.
        bool isOwn = SkillHandle.getSkillTargetFaction(skill, EnumUnitFaction.player) == EnumUnitFaction.player == isCasterOwn;
        SkillRange range = SkillRange.of(skill.skillrange);
        (int rows, int count) = (0, 0);
        foreach (int row in range.rows)
        {
            var one = new Reach(isOwn, 1 << row, 1);
            // Empty rows are passed over, so FIRST strikes the nearest manned row in the range's
            // order, and ONE divides the chance among manned rows only: two of them give 0.5 each.
            if (!Array.Exists(_field, fighter => one.contains(fighter)))
                continue;
            rows |= one.rows;
            count++;
            if (range.kind == SkillRange.FIRST)
                break;
        }
        return new Reach(isOwn, rows, range.kind == SkillRange.ONE && count > 1 ? 1f / count : 1);
    }

    private static float amountOf(in Fighter caster, in Fighter target, GBattleSkillConfig skill)
    {
        // Attack is the fighter's, as the board has it; other attributes are read from the real
        // unit and don't change in thought.
        float amount = skill.attributescale * (skill.attributetype == GAttributeType.Atk ? caster.atk : caster.unit.dyUnitData.attrPackage[skill.attributetype]);
        if (caster.element == skill.skillelement)
            amount *= GConstant.IncreaseRatio;
        bool cures = skill.type == EnumSkillEffectType.cure;
        if (target.element == skill.skillelement && !(cures && target.unit == caster.unit))
            amount *= GConstant.weakenRatio;
        if (!target.isStanding && Array.IndexOf(skill.specialArr, cures ? GGSpecialType.Rescue : GGSpecialType.Terminat) >= 0)
            amount *= 2;
        // Cures leave here, before defence, dodging and critical hits, which concern attacks
        // alone.
        if (cures)
            return target.unit.isMonster ? amount * GEnemyTypeConfig.getG(target.unit.dyUnitData.enemyType)!.cureRate : amount;
        // Dodge beyond the caster's hit lowers the amount, and hit to spare raises it: −0.2 gives
        // 1.2. A crit of 1 becomes a share of 0.5, so 1 + 0.5 × 1.5 = 1.75.
        float dodge = target.dodge - caster.hit, crit = toShare(Math.Max(0, caster.crit));
        return amount * (1 - toShare(target.def)) * (dodge > 0 ? 1 - toShare(dodge) : 1 - dodge) * (1 + crit * (1 + crit));
    }

    /// <summary>
    /// Squeezes any number between −1 and 1, keeping its sign: 1 gives 0.5, 3 gives 0.75. A
    /// negative defence thus adds to the damage.
    /// </summary>
    private static float toShare(float value) => value / (MathF.Abs(value) + 1);

    private void cast(int i, int skill, float share)
    {
        GBattleSkillConfig config = _field[i].skills[skill];
        Reach reach = reachOf(config, _field[i].isOwn);
        foreach (ref Fighter target in _field.AsSpan())
        {
            if (!reach.contains(target))
                continue;
            float amount = amountOf(_field[i], target, config) * share * reach.share;
            if (config.type == EnumSkillEffectType.cure)
                target.beHealed(amount);
            else
                target.beHit(amount, Array.IndexOf(config.specialArr, GGSpecialType.Penetrate) >= 0);
            // An amount can be scaled by chance, a push or a state can't; so they are applied only
            // when the row is sure to be struck.
            if (reach.share == 1)
                affect(ref target, config);
        }
        // The caster steps after all targets are done: contains looks at the current row, so an
        // earlier step could take it out of its own cure.
        foreach (int special in config.specialArr)
            _field[i].step(special switch { GGSpecialType.Backward => 1, GGSpecialType.Forward => -1, _ => 0 });
        // At least 1, even without a cooldown; canCast refuses the skill until this is back at 0.
        _field[i].rests[skill] = config.coolround + 1;
    }

    /// <summary>
    /// Order matters: CleanUp comes before the buff and the state, so that it clears what was there
    /// and not what this skill brings.
    /// </summary>
    private static void affect(ref Fighter target, GBattleSkillConfig skill)
    {
        foreach (int special in skill.specialArr)
            if (special == GGSpecialType.CleanUp)
                (target.silence, target.isImprisoned, target.isWeak) = (0, false, false);
            else
                target.step(special switch { GGSpecialType.BeatBack => 1, GGSpecialType.BeatForward => -1, _ => 0 });
        // Later skills of that element are then weakened against the target, and its own of that
        // element strengthened.
        if (skill.change > 0)
            target.element = skill.skillelement;
        if (GBattleBuffConfig.getG(skill.buffKey) is { } buff)
            target.take(buff);
        if (GBattleStateConfig.getG(skill.stateKey) is { } state)
            target.take(state);
    }
}
