namespace TarloData;

/// <summary>Claim a PvP milestone gift.</summary>
[SysEventData(10151)]
public partial class EventPvpRewardData
{
    public int id;
}
