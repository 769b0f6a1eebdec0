namespace TarloData;

/// <summary>What a dispatch has brought. Nothing sends it.</summary>
[SysEventData(10037)]
public partial class EventShowDispatchRewardResultData
{
    public SList<RewardData>? resultList;
}
