/*
 * Lists the achievements of a page; GAchievementConfigEx turns achievementId round to find the
 * page from the achievement.
 */
namespace TarloData;

/// <summary>A page of achievements.</summary>
[Table(162), Saved]
public partial class GAchievementTabConfig : BaseConfig
{
    public int key;
    [RowOf<GAchievementConfig>] public int[] achievementId = [];
    [Reward] public int[] reward = [];
}
