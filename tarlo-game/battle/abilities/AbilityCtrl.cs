namespace Battle;

/// <summary>A unit's passive abilities, in the order in which they came.</summary>
public sealed class AbilityCtrl(BattleUnit owner)
{
    private readonly SList<AbilityObj> _abilities = new();

    public void addAbility(int cfgID)
    {
        if (GBattleAbilityConfig.getG(cfgID) is { } config)
            _abilities.add(new AbilityObj(config, owner));
        else
            Ctrl.errorLog("[AbilityCtrl.addAbility] GBattleAbilityConfig " + cfgID);
    }

    /// <summary>Takes all abilities off, with what they have changed.</summary>
    public void removeAllAbility()
    {
        foreach (AbilityObj ability in _abilities)
            ability.destory();
        _abilities.clear();
    }
}
