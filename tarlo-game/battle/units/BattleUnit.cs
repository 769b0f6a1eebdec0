namespace Battle;

/// <summary>A sprite or monster for the length of one battle.</summary>
public sealed partial class BattleUnit : BaseSerialData, IBattleUnit
{
    /// <summary>How a unit's states have changed.</summary>
    public const int ADDED = 1, REMOVED = 2;

    public readonly DYBattleUnitData dyUnitData = DYBattleUnitData.create();
    public readonly SerialMap<SkillObj> skillSMap = new();
    public readonly StateCtrl stateCtrl;
    public readonly BuffCtrl buffCtrl;
    public readonly AbilityCtrl abilityCtrl;

    /// <summary>Scratch of the skill that is being resolved against the unit.</summary>
    internal TempBattleData tempBattleData = new();

    // ---- what happens to the unit; most passive abilities listen here ----

    /// <summary>The unit's turn begins.</summary>
    public UnitLifeRecycleHandle? onUnitRoundStartHandle;
    /// <summary>A skill has been chosen and isn't resolved yet.</summary>
    public UnitSpellSkillHandle? onUnitSpellSkillHandle;
    public UnitLifeRecycleHandle? onVitChangeHandle;
    /// <summary>The unit has changed its row.</summary>
    public UnitLifeRecycleHandle? onSelfCoorChange;
    public UnitLifeRecycleHandle? onDeadHandle;
    /// <summary>A state has come on.</summary>
    public UnitLifeRecycleHandleWithParam? addStateObjEvent;
    /// <summary>A state has come on or gone.</summary>
    public UnitPropertyChangeHandle? stateChangeHandle;
    public UnitLifeRecycleHandle? elementChangeHandle;

    public BattleUnit()
    {
        stateCtrl = new StateCtrl(this);
        buffCtrl = new BuffCtrl(this);
        abilityCtrl = new AbilityCtrl(this);
        addStateObjEvent = onAddStateObjEvent;
    }

    public bool isAlive => dyUnitData.hp > 0;

    /// <summary>It can act. In a duel that takes life only, else vitality.</summary>
    public bool isAction => BattleDriverHandle.isDuel ? dyUnitData.hp > 0 : dyUnitData.vit > 0;

    /// <summary>Knocked out: it keeps its place and can be healed back.</summary>
    public bool isComa() => isAlive && !isAction;

    /// <summary>It acts by itself.</summary>
    public bool isMonster => dyUnitData.faction == EnumUnitFaction.monster && !BattleDriverHandle.isDuel;

    public bool isCanBeCure => isAlive && !stateCtrl.hasState(EnumStateType.weak);
    public bool isCanChangeAttr => isAlive && !stateCtrl.hasState(EnumStateType.restrain);

    public float getAdventureMaxHp() => dyUnitData.attrPackage[GAttributeType.Hp];

    // ---- element ----

    public void setElement(int element)
    {
        if (dyUnitData.element == element)
            return;
        dyUnitData.element = element;
        elementChange();
    }

    private void elementChange() => elementChangeHandle?.Invoke();

    /// <summary>Back to the species' own element.</summary>
    public void resetElement() => setElement(GSpriteInfoConfig.getG(dyUnitData.cfgID)!.likeElement);

    // ---- places, buffs and states ----

    internal void coorChange() => onSelfCoorChange?.Invoke();

    /// <param name="changeType"><see cref="ADDED"/> or <see cref="REMOVED"/>.</param>
    internal void stateChange(int changeType) => stateChangeHandle?.Invoke(changeType);

    /// <summary>The unit gives somebody a buff.</summary>
    public void casterGenerateBuff(BuffBuilderInfo builderInfo, BattleUnit target) => target.buffCtrl.addBuff(builderInfo, this);

    /// <summary>The unit tries to put a state on somebody.</summary>
    public void casterGenerateStateObj(int stateKey, BattleUnit target) => target.targetAddStateObj(stateKey, this);

    /// <summary>Tries to put a state on the unit. Others of its family go, also when it is refused then.</summary>
    private bool targetAddStateObj(int stateKey, BattleUnit caster)
    {
        stateCtrl.removeOtherStateSameType(stateKey);
        if (!stateCtrl.checkAddState(stateKey))
            return false;
        stateCtrl.addStateObj(stateKey, caster);
        addStateObjEvent?.Invoke(stateKey);
        return true;
    }

    // ---- abilities ----

    public void addAbilityObj(int abilityCfgID) => abilityCtrl.addAbility(abilityCfgID);

    public void removeAbilityObj(AbilityObj ability) => abilityCtrl.removeAbility(ability);

    public SList<AbilityObj> getAbilityList() => abilityCtrl.getAbilityList();

    /// <summary>Takes back what abilities have changed in the unit's attributes.</summary>
    public void resetAllValiableAbility()
    {
        foreach (AbilityObj ability in getAbilityList())
            ability.takeBackAttributes();
    }

    /// <summary>A talent of the second type is an ability.</summary>
    public void addAbilityByTalentLevelID(int talentLevelId)
    {
        if (GSpriteTalentLevelConfig.getG(talentLevelId) is { paramArr.Length: > 0 } row)
            addAbilityObj((int)row.paramArr[0]);
        else
            Ctrl.errorLog("[BattleUnit.addAbilityByTalentLevelID] GSpriteTalentLevelConfig " + talentLevelId);
    }

    // ---- end ----

    /// <summary>Takes off all that the battle has put on, before the values are kept for the next room.</summary>
    public void resetOnBattleEnd()
    {
        buffCtrl.removeAllBuff();
        buffCtrl.removeAllDebuff();
        stateCtrl.removeAllStateObj();
        resetAllValiableAbility();
        abilityCtrl.removeAllAbility();
    }

    public void destory()
    {
        abilityCtrl.destory();
        buffCtrl.destory();
        stateCtrl.destory();
        foreach (SkillObj skill in skillSMap)
            skill.destory();
        skillSMap.clear();
        dyUnitData.dispose();
    }
}
