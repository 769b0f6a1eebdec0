namespace Battle;

/// <summary>What most kinds of battles share.</summary>
public abstract class BaseModelAdapter : IModeAdapter
{
    private readonly uint _randomSeed = (uint)DateControl.getServerTimeMillis();

    public uint getRandomSeed() => _randomSeed;

    public abstract bool checkData();
    public abstract SList<AdventureSpriteData> getSpriteDatas();
    public abstract SList<AdventureSpriteData> generatePlayerAdventureSpriteData();
    public abstract SList<AdventureSpriteData> generateMonsterAdventureSpriteData();

    /// <summary>Who fell in an earlier room doesn't take part.</summary>
    public virtual SList<BattleUnit> buildPlayerUnitsObj()
    {
        var units = new SList<BattleUnit>();
        foreach (AdventureSpriteData record in getSpriteDatas())
            if (record.hp > 0)
                units.add(BattleUnitHandle.generatePlayerUnit(record, EnumUnitFaction.player));
        return units;
    }

    public virtual SList<BattleUnit> buildMonsterUnitObj() => buildMonsters(generateMonsterAdventureSpriteData());

    protected static SList<BattleUnit> buildMonsters(IEnumerable<AdventureSpriteData> records)
    {
        var units = new SList<BattleUnit>();
        foreach (AdventureSpriteData record in records)
            units.add(BattleUnitHandle.generateMonsterUnit(record));
        return units;
    }

    /// <summary>The faster first, with a little chance. Who surprises the other side comes before all.</summary>
    public virtual SList<BattleUnit> calcShotSequence(SList<BattleUnit> units)
    {
        var pairs = new SList<(BattleUnit unit, float value)>(units.size());
        foreach (BattleUnit unit in units)
            pairs.add((unit, MathUtils.randomOffSetF(getSpeed(unit), GConstant.roundSpeedCorrect)));
        return sortByValue(pairs, static (a, b) => b.CompareTo(a));
    }

    protected static float getSpeed(BattleUnit unit) => unit.dyUnitData.attrPackage[GAttributeType.Speed];

    protected static SList<BattleUnit> sortByValue(SList<(BattleUnit unit, float value)> pairs, Comparison<float> compare)
    {
        pairs.sort((a, b) => a.unit.dyUnitData.isOnceFirst != b.unit.dyUnitData.isOnceFirst
            ? (a.unit.dyUnitData.isOnceFirst ? -1 : 1)
            : compare(a.value, b.value));
        var order = new SList<BattleUnit>(pairs.size());
        foreach (var (unit, _) in pairs)
        {
            unit.dyUnitData.isOnceFirst = false;
            order.add(unit);
        }
        return order;
    }

    public virtual void onRoundEnd() { }

    /// <summary>A side that can't act any more has lost; if both can't, the player has.</summary>
    public virtual int getBattleResult(SList<BattleUnit> units) =>
        BattleDriverHandle.getStillActionUnitsWithFaction(units, EnumUnitFaction.player).isEmpty() ? EnumBattleResultState.lose
        : BattleDriverHandle.getStillActionUnitsWithFaction(units, EnumUnitFaction.monster).isEmpty() ? EnumBattleResultState.win
        : EnumBattleResultState.notEnd;

    public virtual void onBattleEnd(int battleResult) { }

    // ---- records ----

    /// <summary>A run's team in the order in which its sprites were made.</summary>
    protected static SList<AdventureSpriteData> getRunTeam()
    {
        var team = new SList<AdventureSpriteData>();
        if (GPlayer.data.adventure.curAreaBattleData?.adventureSpriteDict is { } records)
            foreach (long id in records.getSortedMapKeys())
                team.add(records.get(id)!);
        return team;
    }

    /// <summary>Lays a team out and remembers its places.</summary>
    protected static SList<AdventureSpriteData> place(SList<AdventureSpriteData> team)
    {
        BattleUnitHandle.placeInRows(team);
        foreach (AdventureSpriteData record in team)
            record.initCol = record.col;
        return team;
    }

    /// <summary>Adds a monster with some of its species' skills, in a row that suits them.</summary>
    protected static void addMonster(SList<AdventureSpriteData> monsters, int cfgID, int enemyType, int level, float mainGain, float secondGain)
    {
        AdventureSpriteData record = AdventureSpriteDataUtils.createMonsterAdventureSpriteData(cfgID, enemyType, level, [mainGain, secondGain]);
        record.skillCfgIDList = BattleSystemUtils.getRandomNoRepeat(GSpriteInfoConfig.getG(cfgID)!.skillArr, GEnemyTypeConfig.getG(enemyType)!.skillNum).toArray();
        record.row = BattleUnitHandle.findConfigOptimalRowNum(record.skillCfgIDList);
        monsters.add(record);
    }

    /// <summary>Fills a record with a sprite's present attributes and full life.</summary>
    protected static void fill(AdventureSpriteData record, SpriteData sprite, float gain)
    {
        AdventureSpriteDataUtils.copyAttributes(SpriteSystemUtils.createPlayerAttriutePackageData(sprite), record);
        foreach (int type in (ReadOnlySpan<int>)[GAttributeType.Hp, GAttributeType.Atk])
            record.attrPacks.get(type)!.srcValue *= gain;
        record.hp = record.maxHp = record.attrPacks.get(GAttributeType.Hp)!.srcValue;
        record.element = GSpriteInfoConfig.getG(sprite.spriteCfgId)!.likeElement;
        record.stoneAbilityIdList = SpriteSystemUtils.getStoneAbilityIdList(sprite.stoneDict);
    }

    /// <summary>Keeps what is left of the team for the next room.</summary>
    protected static void writeBack()
    {
        SMap<long, AdventureSpriteData> records = GPlayer.data.adventure.curAreaBattleData.adventureSpriteDict;
        BattleDriverHandle.foreachUnits(unit =>
        {
            DYBattleUnitData data = unit.dyUnitData;
            if (data.faction != EnumUnitFaction.player || records.get(data.sdSerialID) is not { } record)
                return;
            record.hp = data.hp;
            if (!unit.isAlive)
                return;
            (record.row, record.col) = (data.rowNum, (int)data.colNum);
            record.attrPacks.clear();
            AdventureSpriteDataUtils.copyAttributes(data.attrPackage, record);
        });
    }
}
