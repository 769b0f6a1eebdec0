namespace TarloData;

/// <summary>Achievements, and possibly whole achievement tabs, were reached just now.</summary>
[SysEventData(10127)]
public partial class EventFinishAchievementData
{
    public int[]? finishIDArr;
    public int[]? finishPageArr;
}
