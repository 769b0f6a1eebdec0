namespace TarloData;

/// <summary>Asks to claim the reward of an achievement page.</summary>
[SysEventData(10143)]
public partial class EventGetAchievementPageRewardData
{
    public int pageID;
}
