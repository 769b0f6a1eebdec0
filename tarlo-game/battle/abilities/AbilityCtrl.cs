namespace Battle;

/// <summary>A unit's passive abilities, in the order in which they came.</summary>
public sealed class AbilityCtrl(BattleUnit owner)
{
    private readonly SList<AbilityObj> _abilities = new();

    public SList<AbilityObj> getAbilityList() => _abilities.clone();

    public void addAbility(int cfgID)
    {
        if (GBattleAbilityConfig.getG(cfgID) is { } config)
            _abilities.add(new AbilityObj(config, owner));
        else
            Ctrl.errorLog("[AbilityCtrl.addAbility] GBattleAbilityConfig " + cfgID);
    }

    /// <summary>Takes an ability off, with what it has changed.</summary>
    public void removeAbility(AbilityObj abilityObj)
    {
        if (_abilities.removeObj(abilityObj))
            abilityObj.destory();
    }

    public void removeAllAbility()
    {
        foreach (AbilityObj ability in getAbilityList())
            removeAbility(ability);
    }
}
