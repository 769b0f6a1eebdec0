/*
 * Answers which rows a skill can strike and how much one hit or heal is worth. A cast collects
 * candidate rows with getSkillProbableTargetRowNum and narrows them with getSkillTargetRowNum or
 * its seeded twin; calculateSkillDPHData then works out the amount for one target. The class holds
 * no state of its own: amounts rest on what the SkillObj has gathered in dySkillData, and
 * drawThresholds draws from the room's seed, which it changes by reference.
 */
namespace Battle;

/// <summary>Whom a skill reaches, and how hard it strikes.</summary>
public static class SkillHandle
{
    private const int _otherSide = 1, _ownSide = 2;
    private const float _thresholdStep = 0.01f;

    // ---- targets ----

    public static int getSkillTargetFaction(GBattleSkillConfig skill, int originFaction) =>
        skill.skilltarget == _ownSide ? originFaction
        : originFaction == EnumUnitFaction.player ? EnumUnitFaction.monster : EnumUnitFaction.player;

    /// <summary>The rows that the skill could strike now, before chance has chosen among them.</summary>
    /// <param name="faction">The caster's side.</param>
    public static SList<int> getSkillProbableTargetRowNum(GBattleSkillConfig skill, int faction)
    {
        // The range object is cached and shared by all skills with the same text, so the rows are
        // gathered in a new list and range.rows is left untouched.
        SkillRange range = SkillRange.of(skill.skillrange);
        int side = getSkillTargetFaction(skill, faction);
        var rows = new SList<int>(range.rows.Length);
        foreach (int row in range.rows)
        {
            if (!BattleDriverHandle.hasAliveUnit(side, row))
                continue;
            rows.add(row);
            // For FIRST the order in the text decides: with "1>2>3" and nobody alive in row 1, the
            // answer is row 2 alone, even if row 3 is filled. With "1|2|3" and units in rows 1 and
            // 3, both come back and the draw is left to the caller.
            if (range.kind == SkillRange.FIRST)
                break;
        }
        return rows;
    }

    /// <summary>
    /// The kind of range doesn't matter here: one living unit in any named row is enough, and no
    /// draw is made.
    /// </summary>
    public static bool hasTarget(SkillObj skill)
    {
        int side = getSkillTargetFaction(skill.config, skill.caster.dyUnitData.faction);
        foreach (int row in SkillRange.of(skill.config.skillrange).rows)
            if (BattleDriverHandle.hasAliveUnit(side, row))
                return true;
        return false;
    }

    /// <summary>The rows that a skill strikes; where one of several is meant, chance chooses.</summary>
    public static SList<int> getSkillTargetRowNum(SList<int> probableRowList, string skillRange) =>
        isOneDrawn(probableRowList, skillRange) ? new SList<int>(1) { probableRowList[MathUtils.randomRange(0, probableRowList.size())] } : probableRowList;

    /// <summary>The same, drawn from a seed that two players share.</summary>
    public static SList<int> getSkillTargetRowNumWithSeed(SList<int> probableRowList, string skillRange, ref uint seed) =>
        isOneDrawn(probableRowList, skillRange) ? new SList<int>(1) { probableRowList[LGCRandom.random(0, probableRowList.size(), ref seed)] } : probableRowList;

    /// <summary>
    /// The empty check comes first because a draw from an empty list would have no row to take.
    /// With ONE a draw is made even if a single row is left, so in a duel the seed is used the same
    /// way whatever the number of candidates.
    /// </summary>
    private static bool isOneDrawn(SList<int> rows, string skillRange) => !rows.isEmpty() && SkillRange.of(skillRange).kind == SkillRange.ONE;

    /// <summary>The first of the skills that the unit could cast if it stood elsewhere: one id, or none.</summary>
    public static SList<int> checkSkillCfgIDListSpellable(BattleUnit unit, SList<int> skillList)
    {
        // The order of skillList decides which id wins. An id that the unit doesn't own gives null
        // and is passed over, and posIsCorrect is left out on purpose of the question, since the
        // unit may still move.
        foreach (int id in skillList)
            if (unit.getSkillObjByCfgID(id) is { cdIsReady: true } skill && !unit.isSilent(skill) && hasTarget(skill))
                return new SList<int>(1) { id };
        return new SList<int>();
    }

    /// <summary>Every row that a hit of the other side names, whoever stands there.</summary>
    public static int[] getSkillTargetRowNumWithOutTarget(int skillID) =>
        GBattleSkillConfig.getG(skillID) is { skilltarget: _otherSide, type: EnumSkillEffectType.hit } skill ? SkillRange.of(skill.skillrange).rows : [];

    /// <summary>The units that a skill of the current unit could reach, for the operation menu.</summary>
    public static SList<long> getCurrUnitTargetsBySkillID(int skillID, int faction)
    {
        // The id must exist in the skill table, as the next line reads the config without a check.
        // Nothing is drawn, so a skill that strikes one row by chance lists the units of all its
        // candidate rows.
        GBattleSkillConfig skill = GBattleSkillConfig.getG(skillID)!;
        return BattleDriverHandle.idsOf(BattleDriverHandle.getStillAliveUnitsByFactionAndRows(getSkillTargetFaction(skill, faction), getSkillProbableTargetRowNum(skill, faction)));
    }

    /// <summary>Null if there is none of that id.</summary>
    public static SkillObj? getSkillObjBySkillCfgID(SList<SkillObj> skillMap, int skillCfgID)
    {
        foreach (SkillObj skill in skillMap)
            if (skill.cfgID == skillCfgID)
                return skill;
        return null;
    }

    // ---- amounts ----

    public static DPHResultData calculateSkillDPHData(SkillObj skillObj, BattleUnit atker, BattleUnit beAtked)
    {
        // The order of the steps below shapes the number, and rounding has to stay last. A hit of
        // 10.2 doubled by Terminat is 20.4 and becomes 21; rounding before doubling would give 22.
        GBattleSkillConfig skill = skillObj.config;
        DPHResultData result = AttributeHandle.getAttributeDPH(makeRuntimeInfo(skillObj, beAtked), atker.dyUnitData.attrPackage, beAtked.dyUnitData.attrPackage);
        if (result.isHitSucess)
        {
            applyElements(result, skill, atker, beAtked);
            // A hit is worth at least 1 at this point; a miss keeps the value it came with. The
            // steps after this one can still lower it.
            result.damageValue = Math.Max(1, result.damageValue);
        }
        bool isCure = skill.type == EnumSkillEffectType.cure;
        if (isCure && beAtked.isMonster)
            result.damageValue *= GEnemyTypeConfig.getG(beAtked.dyUnitData.enemyType)!.cureRate;
        // A target in a coma takes double from a heal with Rescue or from any other skill with
        // Terminat; neither works for the opposite kind.
        if (beAtked.isComa() && has(skillObj, isCure ? GGSpecialType.Rescue : GGSpecialType.Terminat))
            result.damageValue *= 2;
        result.isPenetrate = has(skillObj, GGSpecialType.Penetrate);
        // Comes after the minimum of 1, which would otherwise turn this zero into a heal of 1.
        if (isCure && !beAtked.isCanBeCure)
            result.damageValue = 0;
        result.damageValue = MathF.Ceiling(result.damageValue);
        if (BattleDriver.openLog)
            Ctrl.log($"pvpbug - 被攻击者「{GSpriteInfoConfig.getG(beAtked.dyUnitData.cfgID)!.name}」受到伤害{result.damageValue}, 是否命中{result.isHitSucess}, 是否暴击{result.isCrit}");
        return result;
    }

    /// <summary>
    /// Joins the skill's table values with what abilities have added, for the whole skill and for
    /// this one target. Scales multiply and gains add up: a table scale of 1.2, a runtime scale of
    /// 1.5 and a target scale of 1 give 1.8. The target's entries are put in by SkillObj.choose, so
    /// it has to run first.
    /// </summary>
    private static SkillDPHRuntimeInfo makeRuntimeInfo(SkillObj skillObj, BattleUnit target)
    {
        DYBattleSkillData data = skillObj.dySkillData;
        GBattleSkillConfig skill = skillObj.config;
        return new SkillDPHRuntimeInfo
        {
            skilltarget = skill.skilltarget,
            skillEffect = skill.type,
            attributetype = skill.attributetype,
            attributescale = skill.attributescale * data.runtimeScale * data.runtimeTargetsScale.get(target.serialID),
            skillelement = skill.skillelement,
            accurateGain = data.accurateGain + data.accurateGainTargets.get(target.serialID),
            critGain = data.critGain + data.critGainTargets.get(target.serialID),
            chanceThresholdArr = data.chanceThresholdArr,
        };
    }

    /// <summary>For hit and critical hit, from 0.01 to 1 and alike on both sides of a duel.</summary>
    internal static float[] drawThresholds()
    {
        // Takes two draws from the room's seed, so both sides of a duel must call this equally
        // often and at the same point. The log below shows the seed as it is after both.
        float[] drawn = [drawThreshold(), drawThreshold()];
        if (BattleDriver.openLog)
            Ctrl.log("PVPBUG - 执行技能后的种子 " + DYPvpData.shareData.roomSeed + "基准" + string.Join(',', drawn));
        return drawn;
    }

    /// <summary>
    /// The upper bound is exclusive: draws run from 1 to 100, so 37 gives 0.37.
    /// </summary>
    private static float drawThreshold() => LGCRandom.random(1, 101, ref DYPvpData.shareData.roomSeed) * _thresholdStep;

    /// <summary>A skill gains from a caster of its own element, and loses against a target of it.</summary>
    /// <returns>One of <see cref="EnumElementEffectType"/>.</returns>
    public static short getElementEffect(GBattleSkillConfig skill, BattleUnit caster, BattleUnit target)
    {
        bool isCasters = caster.dyUnitData.element == skill.skillelement;
        // Healing oneself never counts as weakened: a caster who shares the skill's element gets
        // the increase alone, while an ally of that element gets increaseAndWeaken.
        bool isTargets = target.dyUnitData.element == skill.skillelement && !(skill.type == EnumSkillEffectType.cure && caster == target);
        return (isCasters, isTargets) switch
        {
            (true, true) => EnumElementEffectType.increaseAndWeaken,
            (true, false) => EnumElementEffectType.increase,
            (false, true) => EnumElementEffectType.weaken,
            _ => EnumElementEffectType.noIncreaseAndWeanken,
        };
    }

    private static void applyElements(DPHResultData result, GBattleSkillConfig skill, BattleUnit caster, BattleUnit target)
    {
        result.elementEffectType = getElementEffect(skill, caster, target);
        result.damageValue *= result.elementEffectType switch
        {
            EnumElementEffectType.increaseAndWeaken => GConstant.IncreaseRatio * GConstant.weakenRatio,
            EnumElementEffectType.increase => GConstant.IncreaseRatio,
            EnumElementEffectType.weaken => 1 - GConstant.weakenRatio,
            _ => 1,
        };
    }

    /// <summary>
    /// Looks at the table's specials and at those that abilities have added; the added ones last
    /// until SkillObj.roundEnd clears them.
    /// </summary>
    private static bool has(SkillObj skill, int special) =>
        Array.IndexOf(skill.config.specialArr, special) >= 0 || skill.dySkillData.addSkillSpacialList.contains(special);
}
