namespace Battle;

// What a monster is going to do; the screen shows it before its turn.
public sealed partial class BattleUnit
{
    /// <summary>Looks at the plan again. Null after the monster has acted.</summary>
    public UnitOperateData? resetAIOperate()
    {
        if (dyUnitData.AIOperate is not { } plan)
            return null;
        if (plan.operateType is EnumUnitOperate.move or EnumUnitOperate.rest)
            return getOptimalOperateWithoutSpellSkill();
        var castable = new SList<int>(skillSMap.size());
        foreach (SkillObj skill in skillSMap)
            if (getNotSpellType(skill) == EnumNotSpellSkillType.none)
                castable.add(skill.cfgID);
        if (castable.isEmpty())
            return getOptimalOperateWithoutSpellSkill();
        bool staysPossible = plan.operateType == EnumUnitOperate.spellSkill && castable.contains(plan.skillCfgId);
        return staysPossible ? plan : new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = getRandomSkillCfgID(castable) };
    }

    /// <summary>One of the skills. Where both hits and heals are possible, their weights decide first.</summary>
    public static int getRandomSkillCfgID(SList<int> spellableCfgIDList)
    {
        var hits = new SList<int>();
        var cures = new SList<int>();
        foreach (int id in spellableCfgIDList)
            (GBattleSkillConfig.getG(id)!.type == EnumSkillEffectType.cure ? cures : hits).add(id);
        if (hits.isEmpty() || cures.isEmpty())
            return BattleSystemUtils.getRandomInList(spellableCfgIDList);
        int hitWeight = GConstant.enemySkillWeightArr[0];
        bool isHit = MathUtils.randomInt(hitWeight + GConstant.enemySkillWeightArr[1]) < hitWeight;
        return BattleSystemUtils.getRandomInList(isHit ? hits : cures);
    }

    /// <summary>A step towards a row that suits more skills or gives one a target, else a rest.</summary>
    public UnitOperateData getOptimalOperateWithoutSpellSkill()
    {
        int row = dyUnitData.rowNum;
        SList<int> wanted = BattleUnitHandle.findConfigOptimalRowList(getSkillIDs());
        if (wanted.contains(row))
            wanted = getRowsThatHelp();
        wanted.removeObj(row);
        if (wanted.isEmpty() || isImprisoned)
            return new UnitOperateData { operateType = EnumUnitOperate.rest };
        var near = new SList<int>();
        foreach (int one in wanted)
            if (Math.Abs(one - row) == 1)
                near.add(one);
        int target = near.isEmpty() ? row + Math.Sign(BattleSystemUtils.getRandomInList(wanted) - row) : BattleSystemUtils.getRandomInList(near);
        return new UnitOperateData { operateType = EnumUnitOperate.move, moveToRowNum = target };
    }

    private int[] getSkillIDs()
    {
        int[] ids = new int[skillSMap.size()];
        for (int i = 0; i < ids.Length; i++)
            ids[i] = skillSMap[i].cfgID;
        return ids;
    }

    /// <summary>The rows of the first skill that only the unit's place keeps from being cast.</summary>
    private SList<int> getRowsThatHelp()
    {
        var elsewhere = new SList<int>();
        foreach (SkillObj skill in skillSMap)
            if (!skill.posIsCorrect)
                elsewhere.add(skill.cfgID);
        var rows = new SList<int>();
        foreach (int id in SkillHandle.checkSkillCfgIDListSpellable(this, elsewhere))
            foreach (int row in getSkillObjByCfgID(id)!.config.skillposition)
                if (!rows.contains(row))
                    rows.add(row);
        return rows;
    }

    /// <summary>A new state may have spoilt the plan.</summary>
    private void onAddStateObjEvent(int stateKey)
    {
        if (isMonster && GBattleStateConfig.getG(stateKey)!.type is EnumStateType.imprison or EnumStateType.silence)
            dyUnitData.AIOperate = resetAIOperate();
    }
}
