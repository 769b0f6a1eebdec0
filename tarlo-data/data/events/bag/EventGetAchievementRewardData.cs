namespace TarloData;

/// <summary>Asks to claim one achievement's reward.</summary>
[SysEventData(10142)]
public partial class EventGetAchievementRewardData
{
    public int id;
}
