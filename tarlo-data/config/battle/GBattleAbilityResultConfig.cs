namespace TarloData;

/// <summary>Something that abilities do.</summary>
[Table(142)]
public partial class GBattleAbilityResultConfig : BaseConfig
{
    public int key;
    public int type;
    public float[] parameterArr = [];
}
