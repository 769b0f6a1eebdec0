namespace TarloData;

/// <summary>A challenge: what the monsters can do at each difficulty.</summary>
[Table(155), Saved]
public partial class GAdventureChallengeConfig : BaseConfig
{
    public int id;
    [RowOf<GBattleAbilityConfig>, Count(3)] public int[] abblityArr = [];
}
