namespace TarloData;

/// <summary>An abnormal state, or an immunity to one, for some rounds.</summary>
[Table(114)]
public partial class GBattleStateConfig : BaseConfig
{
    public int key;
    [RowOf<GStateTypeConfig>] public int type;
    [Within(1)] public int round;
}
