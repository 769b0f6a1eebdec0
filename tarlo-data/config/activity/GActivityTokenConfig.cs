namespace TarloData;

/// <summary>Carried in the file, used by nothing.</summary>
[Table(168)]
public partial class GActivityTokenConfig : BaseConfig
{
    public int day;
    [Unread] public int powerCost;
    [Unread] public int[] freeReward = [];
    [Unread] public int[] extraReward = [];
}
