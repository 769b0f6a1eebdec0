namespace TarloData;

[SysEventData(10037)]
public partial class EventShowDispatchRewardResultData
{
    public SList<RewardData>? resultList;
}
