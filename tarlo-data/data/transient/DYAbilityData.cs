namespace TarloData;

/// <summary>The state of a unit's passive ability.</summary>
[DynamicData(EnumDynamicType.ability)]
public partial class DYAbilityData
{
    public int cfgID;
    /// <summary>An ability that lasts while its conditions hold is in force.</summary>
    public bool activatedAbilityValiable;
    /// <summary>The changes it made, by attribute, to take them back.</summary>
    public SMap<int, int> attrChangeSMap = new();
    public GBattleAbilityConfig? abilityConfig;
    [Kept] public string abilityProcessInfo = "";
}
