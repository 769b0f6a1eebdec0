namespace Battle;

/// <summary>A unit's passive abilities, in the order in which they came.</summary>
public sealed class AbilityCtrl(BattleUnit owner)
{
    internal readonly SerialMap<AbilityObj> abilitySMap = new();

    public SList<AbilityObj> getAbilityList() => abilitySMap.clone();

    public AbilityObj? getAbilityBySerialID(long serialID) => abilitySMap.getBySerialID(serialID);

    public void addAbility(int cfgID)
    {
        if (GBattleAbilityConfig.getG(cfgID) is { } config)
            abilitySMap.add(new AbilityObj(config, owner));
        else
            Ctrl.errorLog("[AbilityCtrl.addAbility] GBattleAbilityConfig " + cfgID);
    }

    /// <summary>Takes an ability off. What it has changed stays: see <see cref="BattleUnit.resetAllValiableAbility"/>.</summary>
    public void removeAbility(AbilityObj abilityObj)
    {
        if (abilitySMap.removeObj(abilityObj))
            abilityObj.destory();
    }

    public void removeAllAbility()
    {
        foreach (AbilityObj ability in getAbilityList())
            removeAbility(ability);
    }

    public void destory() => removeAllAbility();
}
