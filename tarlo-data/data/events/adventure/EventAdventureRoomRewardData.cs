namespace TarloData;

/// <summary>The rewards of a won room go into the run's bag.</summary>
[SysEventData(10053)]
public partial class EventAdventureRoomRewardData
{
    public SList<RewardData>? rewardList;
}
