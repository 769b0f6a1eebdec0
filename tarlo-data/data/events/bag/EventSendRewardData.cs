namespace TarloData;

/// <summary>Grants a list of rewards.</summary>
[SysEventData(10016)]
public partial class EventSendRewardData
{
    public SList<RewardData>? rewardList;
    [Answer] public SList<RewardData>? resultList;
    public int type;
}
