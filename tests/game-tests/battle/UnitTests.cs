using Battle;

namespace Tarlo.Tests;

public sealed class UnitTests : IDisposable
{
    private const int _player = EnumUnitFaction.player, _monster = EnumUnitFaction.monster;

    private readonly Field _field = new();

    public void Dispose() => _field.Dispose();

    // ---- damage and healing ----

    [Theory]
    [InlineData(30, false, 20, 80, false)]
    [InlineData(30, true, 20, 50, false)]
    [InlineData(70, false, 0, 60, true)]
    [InlineData(200, false, 0, 0, true)]
    public void VitalityTakesAHitBeforeLife(float damage, bool isPenetrate, float vitality, float life, bool isKnockedOut)
    {
        BattleUnit unit = _field.add(_monster, 1, 80, 50);
        var record = new BattleSkillTargetResultData { resultData = new DPHResultData { isPenetrate = isPenetrate } };
        unit.beHit(damage, record);
        Assert.Equal((vitality, life, isKnockedOut), (unit.dyUnitData.vit, unit.dyUnitData.hp, record.addComa));
    }

    /// <summary>A fight is lost with the team's vitality: what took most of it counts, not what reached a life first.</summary>
    [Fact]
    public void TheWorstSkillIsTheOneThatDidMostDamage()
    {
        BattleUnit monster = _field.add(_monster, 1, attributes: (GAttributeType.Atk, 80));
        _field.add(_player, 1);
        GBattleSkillConfig light = Field.hit("1");
        (light.attributescale, light.specialArr) = (0.2f, [GGSpecialType.Penetrate]);
        SkillObj piercing = Field.learn(monster, light), blow = Field.learn(monster, Field.hit("1"));
        piercing.spellSkill();
        blow.spellSkill();
        Assert.Equal(blow.config.key, _field.battle.lifeTaken.getWorst()!.Value.skill.key);
    }

    /// <summary>Records hold parts of a point: from a level's rate, a blessing, or a run that was saved.</summary>
    [Theory]
    [InlineData(10.4f, 10)]
    [InlineData(10.6f, 10)]
    [InlineData(0.4f, 1)]
    public void WhoeverShowsTenIsOutAfterTen(float life, float shown)
    {
        foreach (int side in new[] { _player, _monster })
        {
            var record = new AdventureSpriteData { spriteCfgId = 101, hp = life, maxHp = life, skillCfgIDList = [101] };
            foreach (int tag in new[] { GAttributeType.Hp, GAttributeType.Vit })
                record.attrPacks.put(tag, new AttributeItemData { tag = tag, srcValue = life });
            BattleUnit unit = side == _player ? BattleUnitHandle.generatePlayerUnit(record, side) : BattleUnitHandle.generateMonsterUnit(record);
            Assert.Equal((shown, shown, shown), (unit.dyUnitData.hp, unit.dyUnitData.vit, unit.getAdventureMaxHp()));
            // Or who comes out of a battle unhurt could still be healed.
            if (side == _player)
                Assert.Equal((shown, shown), (record.hp, record.maxHp));
            unit.beHit(shown, new BattleSkillTargetResultData { resultData = new DPHResultData() });
            Assert.True(unit.isComa());
            unit.beHit(shown, new BattleSkillTargetResultData { resultData = new DPHResultData() });
            Assert.False(unit.isAlive);
        }
    }

    [Fact]
    public void HealingWakesButGivesNoLifeBack()
    {
        BattleUnit unit = _field.add(_player, 1, 60, 0);
        var record = new BattleSkillTargetResultData();
        Assert.True(unit.isComa());
        unit.beCure(500, record);
        Assert.Equal((60, 60, true), (unit.dyUnitData.vit, unit.dyUnitData.hp, record.removeComa));
    }

    // ---- rows ----

    [Fact]
    public void AMoverArrivesBehindWhoeverStandsThere()
    {
        BattleUnit[] front = [_field.add(_player, 1), _field.add(_player, 1)];
        BattleUnit[] back = [_field.add(_player, 2), _field.add(_player, 2)];
        Assert.Equal([2, 4], front.Select(unit => unit.dyUnitData.colNum));
        Assert.Equal([front[1].serialID], BattleUnitHandle.getFloatUnitSerialIDs([back[1]], -1));
        SMap<long, BattleSkillSpecialMoveData> moves = BattleUnitHandle.changeUnitsMoveData([back[1]], -1);
        Assert.Equal([1, 3, 5, 3], new[] { front[0], front[1], back[1], back[0] }.Select(unit => unit.dyUnitData.colNum));
        Assert.Equal((true, false), (moves.get(back[1].serialID)!.causeSkillSpecial, moves.get(front[0].serialID)!.causeSkillSpecial));
    }

    [Theory]
    [InlineData(1, false, false, true)]
    [InlineData(2, false, true, true)]
    [InlineData(3, false, true, false)]
    [InlineData(2, true, false, false)]
    public void TheRowDecidesWhereAUnitMayMove(int row, bool isImprisoned, bool up, bool down)
    {
        BattleUnit unit = _field.add(_player, row);
        if (isImprisoned)
            unit.casterGenerateStateObj(stateOf(EnumStateType.imprison).key, unit);
        OperateBtnInfos infos = unit.getFunctionBtnInfos();
        Assert.Equal((up, true, down), (infos.getFunctionInfoByOperateKey(1)!.spellable, infos.getFunctionInfoByOperateKey(2)!.spellable, infos.getFunctionInfoByOperateKey(3)!.spellable));
    }

    // ---- skills ----

    [Theory]
    [InlineData("1>2>3", new[] { 2 })]
    [InlineData("1&2&3", new[] { 2, 3 })]
    [InlineData("2|3", new[] { 2, 3 })]
    [InlineData("1", new int[0])]
    [InlineData("3", new[] { 3 })]
    public void ARangeReachesRowsThatAreFilled(string range, int[] rows)
    {
        SkillObj skill = Field.learn(_field.add(_player, 1), Field.hit(range));
        _field.add(_monster, 2);
        _field.add(_monster, 3);
        _field.add(_monster, 1, 0, 0);
        Assert.Equal(rows.Length > 0, SkillHandle.hasTarget(skill));
        SList<int> struck = SkillHandle.getSkillTargetRowNum(SkillHandle.getSkillProbableTargetRowNum(skill.config, EnumUnitFaction.player), range);
        if (range.Contains('|'))
            Assert.Contains(Assert.Single(struck), rows);
        else
            Assert.Equal(rows, struck.toArray());
    }

    [Fact]
    public void SilenceStopsOnlySkillsThatNeverRest()
    {
        BattleUnit unit = _field.add(_player, 1);
        _field.add(_monster, 1);
        SkillObj plain = Field.learn(unit, Field.hit("1")), resting = Field.learn(unit, Field.hit("1"));
        resting.config.coolround = 1;
        unit.casterGenerateStateObj(stateOf(EnumStateType.silence).key, unit);
        Assert.Equal((EnumNotSpellSkillType.Silence, EnumNotSpellSkillType.none), (unit.getNotSpellType(plain), unit.getNotSpellType(resting)));
        resting.enterCoolingDown();
        resting.roundEnd();
        Assert.Equal(EnumNotSpellSkillType.CD, unit.getNotSpellType(resting));
        resting.roundEnd();
        Assert.Equal(EnumNotSpellSkillType.none, unit.getNotSpellType(resting));
    }

    [Theory]
    [InlineData(true, false, 1, EnumElementEffectType.increase)]
    [InlineData(false, true, 0, EnumElementEffectType.weaken)]
    [InlineData(false, false, 2, EnumElementEffectType.noIncreaseAndWeanken)]
    public void ElementsChangeTheAmount(bool isCasters, bool isTargets, int factor, short effect)
    {
        BattleUnit caster = _field.add(_player, 1, 100, 100, (GAttributeType.Atk, 1000)), target = _field.add(_monster, 1);
        SkillObj skill = Field.learn(caster, Field.hit("1"));
        (caster.dyUnitData.element, target.dyUnitData.element) = (isCasters ? 5 : 1, isTargets ? 5 : 2);
        skill.dySkillData.runtimeTargetsScale.put(target.serialID, 1);
        DPHResultData result = SkillHandle.calculateSkillDPHData(skill, caster, target);
        float[] factors = [1 - GConstant.weakenRatio, GConstant.IncreaseRatio, 1];
        Assert.Equal((MathF.Ceiling(1000 * factors[factor]), effect), (result.damageValue, result.elementEffectType));
    }

    [Fact]
    public void ACastWritesItsMessagesInOrder()
    {
        BattleUnit caster = _field.add(_player, 1, 100, 100, (GAttributeType.Atk, 1000)), target = _field.add(_monster, 1);
        _field.add(_monster, 2);
        SkillObj skill = Field.learn(caster, Field.hit("1"));
        skill.config.buffKey = GBattleBuffConfig.getGDic().getSortedKeyList().get(0);
        caster.dyUnitData.operateState = EnumUnitOperateStage.waitInput;
        caster.onUnitOperateFinish(new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = skill.cfgID });
        Assert.False(target.isAlive);
        Assert.Equal([EnumUnitStageType.insertPortrait, EnumUnitStageType.execOperate, EnumUnitStageType.refreshVisualInfo, EnumUnitStageType.skillBuff, EnumUnitStageType.dead, EnumUnitStageType.afterDelay],
            _field.messages.Select(message => message.operateType));
        Assert.False(((BattleUnitOnDeadMsg)_field.messages[4]).needRefreshCoor);
        Assert.Equal(1, skill.dySkillData.execCD);
        // The same tap again changes nothing.
        caster.onUnitOperateFinish(new UnitOperateData { operateType = EnumUnitOperate.rest });
        Assert.Equal(6, _field.messages.Count);
    }

    /// <summary>Whoever falls in a turn leaves the field: the caster too, and one who stood by.</summary>
    [Fact]
    public void ATurnBuriesTheFallenOfBothSides()
    {
        BattleUnit caster = _field.add(_player, 1, 100, 100, (GAttributeType.Atk, 1)), friend = _field.add(_player, 1), target = _field.add(_monster, 1), bystander = _field.add(_monster, 2);
        SkillObj skill = Field.learn(caster, Field.hit("1"));
        skill.onAfterSkillDPHandle = (_, _) =>
        {
            caster.beHit(1000, new BattleSkillTargetResultData { resultData = new DPHResultData() });
            bystander.beHit(1000, new BattleSkillTargetResultData { resultData = new DPHResultData() });
        };
        caster.dyUnitData.operateState = EnumUnitOperateStage.waitInput;
        caster.onUnitOperateFinish(new UnitOperateData { operateType = EnumUnitOperate.spellSkill, skillCfgId = skill.cfgID });
        var deaths = _field.messages.OfType<BattleUnitOnDeadMsg>().ToList();
        Assert.Equal([[caster.serialID], [bystander.serialID]], deaths.Select(death => death.deadSerialIDs.toArray()));
        Assert.Equal([[friend.serialID], [target.serialID]], deaths.Select(death => death.aliveSerialIDs.toArray()));
        Assert.Equal([true, false], deaths.Select(death => death.needRefreshCoor));
    }

    /// <summary>As by a poison that works when its carrier has acted.</summary>
    [Theory]
    [InlineData(EnumUnitOperate.rest, 100)]
    [InlineData(EnumUnitOperate.move, 100)]
    [InlineData(EnumUnitOperate.none, 0)]
    public void OneWhoFallsWithoutACastIsBuriedToo(int operate, float vitality)
    {
        BattleUnit unit = _field.add(_player, 1, 100, vitality);
        unit.casterGenerateStateObj(stateOf(EnumStateType.weak).key, unit);
        for (int i = stateOf(EnumStateType.weak).round; i > 1; i--)
            unit.stateCtrl.reduceAbnoramlRemainRound();
        unit.stateChangeHandle += _ => unit.beHit(1000, new BattleSkillTargetResultData { resultData = new DPHResultData() });
        if (operate == EnumUnitOperate.none)
            unit.onEnterWaitInputState();
        else
        {
            unit.dyUnitData.operateState = EnumUnitOperateStage.waitInput;
            unit.onUnitOperateFinish(new UnitOperateData { operateType = operate, moveToRowNum = 2 });
        }
        Assert.Equal([unit.serialID], Assert.Single(_field.messages.OfType<BattleUnitOnDeadMsg>()).deadSerialIDs.toArray());
    }

    // ---- buffs and states ----

    [Fact]
    public void ABuffIsRefreshedNotStacked()
    {
        BattleUnit unit = _field.add(_player, 1);
        GBattleBuffConfig buff = rows(GBattleBuffConfig.getGDic()).First(row => row is { value: > 0, round: > 1 });
        float before = unit.dyUnitData.attrPackage[buff.attributeKey];
        unit.casterGenerateBuff(new BuffBuilderInfo(buff.key, EnumBuffBuilderType.skill), unit);
        float with = unit.dyUnitData.attrPackage[buff.attributeKey];
        unit.buffCtrl.reducebuffRemainRound();
        Assert.Equal(buff.round - 1, unit.buffCtrl.getBuffMaxRound()[EnumBuffType.buff]);
        unit.casterGenerateBuff(new BuffBuilderInfo(buff.key, EnumBuffBuilderType.skill), unit);
        Assert.Equal((with, buff.round), (unit.dyUnitData.attrPackage[buff.attributeKey], unit.buffCtrl.getBuffMaxRound()[EnumBuffType.buff]));
        for (int i = 0; i < buff.round; i++)
            unit.buffCtrl.reducebuffRemainRound();
        Assert.Equal((before, 0), (unit.dyUnitData.attrPackage[buff.attributeKey], unit.buffCtrl.getBuffMaxRound()[EnumBuffType.buff]));
    }

    [Fact]
    public void StatesDriveOthersOutAndImmunitiesKeepThemOff()
    {
        BattleUnit unit = _field.add(_player, 1);
        add(EnumStateType.restrain);
        add(EnumStateType.weak);
        Assert.Equal([EnumStateType.weak], states());
        add(EnumStateType.immuneWeak);
        Assert.Equal([EnumStateType.immuneWeak], states());
        add(EnumStateType.imprison);
        add(EnumStateType.weak);
        Assert.Equal([EnumStateType.immuneWeak], states());
        // A state of neither family stands beside them.
        add(EnumStateType.restrain);
        add(EnumStateType.size);
        Assert.Equal([EnumStateType.restrain, EnumStateType.immuneWeak, EnumStateType.size], states());

        void add(int type) => unit.casterGenerateStateObj(stateOf(type).key, unit);
        IEnumerable<int> states() => Enumerable.Range(1, EnumStateType.size).Where(unit.stateCtrl.hasState);
    }

    private static GBattleStateConfig stateOf(int type)
    {
        GBattleStateConfig? found = rows(GBattleStateConfig.getGDic()).FirstOrDefault(row => row.type == type);
        if (found != null)
            return found;
        // The tables needn't have every kind.
        found = new GBattleStateConfig { key = 9000 + type, type = type, round = 2 };
        GBattleStateConfig.getGDic().put(found.key, found);
        return found;
    }

    private static List<T> rows<T>(IntObjectMap<T> table) where T : class
    {
        var found = new List<T>();
        table.forEachValue(found.Add);
        return found;
    }

    // ---- monsters ----

    [Fact]
    public void AMonsterStepsToARowFromWhichItCanCast()
    {
        BattleUnit monster = _field.add(_monster, 3);
        Field.learn(monster, Field.hit("1")).config.skillposition = [1, 2];
        _field.add(_player, 1);
        monster.dyUnitData.AIOperate = new UnitOperateData();
        Assert.Equal((EnumUnitOperate.move, 2), (monster.resetAIOperate()!.operateType, monster.resetAIOperate()!.moveToRowNum));
        monster.casterGenerateStateObj(stateOf(EnumStateType.imprison).key, monster);
        Assert.Equal(EnumUnitOperate.rest, monster.resetAIOperate()!.operateType);
        monster.dyUnitData.AIOperate = null;
        Assert.Null(monster.resetAIOperate());
    }

    /// <summary>Whoever is knocked out keeps a place in the order, but nobody waits for it.</summary>
    [Fact]
    public void TheOrderPassesOverWhoCantAct()
    {
        BattleUnit first = _field.add(_player, 1), stunned = _field.add(_monster, 1, 50, 0), fallen = _field.add(_monster, 2, 0, 0), last = _field.add(_player, 2);
        TurnQueueManager turns = _field.battle.turnMgr;
        turns.turnStart(0, _field.battle.units, [first, stunned, fallen, last]);
        Assert.Equal((last, 0, 1), (turns.getNextUnit(), turns.getTurnsBefore(first), turns.getTurnsBefore(last)));
        stunned.dyUnitData.vit = 10;
        Assert.Equal((stunned, 2), (turns.getNextUnit(), turns.getTurnsBefore(last)));
    }
}
