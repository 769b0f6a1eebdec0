namespace TarloData;

/// <summary>A condition of abilities.</summary>
[Table(141)]
public partial class GBattleAbilityConditionConfig : BaseConfig
{
    public int key;
    public int conditiontype;
    public float[] typeparameter = [];
}
