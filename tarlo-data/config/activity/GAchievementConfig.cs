/*
 * Describes one achievement: type points to the row for what is counted, num is the amount to
 * reach and reward what it pays.
 */
namespace TarloData;

[Table(159), Saved(nameof(type), nameof(num))]
public partial class GAchievementConfig : BaseConfig
{
    public int key;
    [RowOf<GAchievementTypeConfig>] public int type;
    [Unread] public int spriteNum;
    /// <summary>The progress that it takes.</summary>
    [AboveZero] public int num;
    [Text] public string desc = "";
    [Reward] public int[] reward = [];
}
