namespace TarloData;

/// <summary>A day of the sign-in week.</summary>
[Table(167), Saved]
public partial class GActivitySignConfig : BaseConfig
{
    public int day;
    [Text] public string desc = "";
    [Reward(WithoutAmount = true)] public int[][] reward = [];
    /// <summary>An extra reward for that many days in a row.</summary>
    [Reward(WithoutAmount = true, Optional = true)] public int[] continueReward = [];
}
