namespace Battle;

/// <summary>Makes units from the records of an adventure or duel, and finds the rows that suit them.</summary>
public static partial class BattleUnitHandle
{
    /// <summary>A sprite. Life and vitality are capped by the life that it set out with.</summary>
    public static BattleUnit generatePlayerUnit(AdventureSpriteData record, int faction)
    {
        record.maxHp = toWholeLife(record.maxHp);
        foreach (int type in (ReadOnlySpan<int>)[GAttributeType.Hp, GAttributeType.Vit])
            if (record.attrPacks.get(type) is { } attribute)
                attribute.srcValue = record.maxHp;
        BattleUnit unit = create(record, faction, GSpriteInfoConfig.getG(record.spriteCfgId)!.skillArr);
        foreach (int ability in record.stoneAbilityIdList)
            unit.addAbilityObj(ability);
        return unit;
    }

    public static BattleUnit generateMonsterUnit(AdventureSpriteData record) => create(record, EnumUnitFaction.monster, record.skillCfgIDList ?? []);

    private static BattleUnit create(AdventureSpriteData record, int faction, int[] skillIds)
    {
        var unit = new BattleUnit();
        DYBattleUnitData data = unit.dyUnitData;
        (data.faction, data.rowNum, data.colNum, data.enemyType) = (faction, record.row, record.col, Math.Max(record.enemyType, GEnemyType.Normal));
        (data.cfgID, data.level, data.rare) = (record.spriteCfgId, record.spriteLevel, record.spriteRare);
        (data.sdSerialID, data.vimSaveSerialID) = (record.spriteSerialID, record.vimSaveSerialID);
        (data.talentData, data.stoneDict) = (record.talentData, record.stoneDict);
        data.hp = data.vit = record.hp = toWholeLife(record.hp);
        data.element = record.element;
        foreach (AttributeItemData attribute in record.attrPacks)
            data.attrPackage.addAttribute(attribute.tag, attribute.tag is GAttributeType.Hp or GAttributeType.Vit ? toWholeLife(attribute.srcValue) : attribute.srcValue);
        foreach (int id in skillIds)
            unit.skillSMap.add(new SkillObj(id, unit));
        data.talentInfoDats = new SList<TalentInfoData>();
        // In the order in which the copies were made.
        foreach (long id in record.specialTalentDict.getSortedMapKeys())
        {
            TalentInfoData talent = record.specialTalentDict.get(id)!;
            unit.addAbilityByTalentLevelID(SpriteSystemUtils.getSpriteTalentLevelId(talent.cfgId, talent.level));
            data.talentInfoDats.add(talent);
        }
        return unit;
    }

    /// <summary>
    /// Life as cards show it; whoever still stands has at least 1. Battles begin with it, and hits and healing are whole: or who shows 10 would
    /// take 10 and still stand.
    /// </summary>
    public static float toWholeLife(float value) => value > 0 ? Math.Max(1, MathF.Floor(value)) : 0;

    /// <summary>A unit's values, or null when it is gone.</summary>
    public static DYBattleUnitData? getDyDataBySerialID(long serialID) => BattleDriverHandle.getBattleUnitBySerialID(serialID)?.dyUnitData;

    // ---- rows that suit ----

    /// <summary>The rows from which most of the skills can be cast.</summary>
    public static SList<int> findConfigOptimalRowList(int[] skillArr)
    {
        int[] counts = new int[_lastRow + 1];
        foreach (int id in skillArr)
            foreach (int row in GBattleSkillConfig.getG(id)!.skillposition)
                counts[row]++;
        int most = counts.Max();
        var rows = new SList<int>(_lastRow);
        for (int row = _firstRow; row <= _lastRow; row++)
            if (counts[row] == most)
                rows.add(row);
        return rows;
    }

    /// <summary>One of them, by the weights of the rows.</summary>
    public static int findConfigOptimalRowNum(int[] skillArr)
    {
        SList<int> rows = findConfigOptimalRowList(skillArr);
        if (rows.size() == 1)
            return rows[0];
        var weights = new SList<DIntData>(rows.size());
        foreach (int row in rows)
            weights.add(DIntData.create(GConstant.enemyRowWeight[row - 1], row));
        return CommonUtils.randomWeight(weights);
    }

    /// <summary>The row that a species likes.</summary>
    public static int getHobbyRow(GSpriteInfoConfig config) => config.hobbyRow > 0 ? config.hobbyRow : findConfigOptimalRowList(config.skillArr)[0];
}
