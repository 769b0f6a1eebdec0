namespace Battle;

/// <summary>A sprite or monster for the length of one battle.</summary>
public sealed partial class BattleUnit : BaseSerialData, IBattleUnit
{
    public readonly DYBattleUnitData dyUnitData = DYBattleUnitData.create();
    public readonly SList<SkillObj> skills = new();
    public readonly StateCtrl stateCtrl;
    public readonly BuffCtrl buffCtrl;
    public readonly AbilityCtrl abilityCtrl;

    /// <summary>Scratch of the skill that is being resolved against the unit.</summary>
    internal TempBattleData tempBattleData = new();

    // ---- what happens to the unit; most passive abilities listen here ----

    /// <summary>The unit's turn begins.</summary>
    public Action? onUnitRoundStartHandle;
    /// <summary>A skill has been chosen and isn't resolved yet.</summary>
    public Action<SkillObj>? onUnitSpellSkillHandle;
    public Action? onVitChangeHandle;
    /// <summary>The unit has changed its row.</summary>
    public Action? onSelfCoorChange;
    public Action? onDeadHandle;
    /// <summary>A state has come on; its key in the table.</summary>
    public Action<int>? addStateObjEvent;
    /// <summary>A state has come on or gone.</summary>
    public Action? stateChangeHandle;
    public Action? elementChangeHandle;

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
        elementChangeHandle?.Invoke();
    }

    /// <summary>Back to the species' own element.</summary>
    public void resetElement() => setElement(GSpriteInfoConfig.getG(dyUnitData.cfgID)!.likeElement);

    // ---- states ----

    /// <summary>Tries to put a state on the unit. Others of its family go, also when it is refused then.</summary>
    public bool targetAddStateObj(int stateKey)
    {
        stateCtrl.removeOtherStateSameType(stateKey);
        if (!stateCtrl.checkAddState(stateKey))
            return false;
        stateCtrl.addStateObj(stateKey);
        addStateObjEvent?.Invoke(stateKey);
        return true;
    }

    // ---- abilities ----

    public void addAbilityObj(int abilityCfgID) => abilityCtrl.addAbility(abilityCfgID);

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
        abilityCtrl.removeAllAbility();
    }

    public void destory()
    {
        abilityCtrl.removeAllAbility();
        foreach (SkillObj skill in skills)
            skill.destory();
        skills.clear();
        dyUnitData.dispose();
    }
}
