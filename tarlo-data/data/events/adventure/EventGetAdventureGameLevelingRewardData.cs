namespace TarloData;

/// <summary>The player claims the reward of a finished auto-run.</summary>
[SysEventData(10135)]
public partial class EventGetAdventureGameLevelingRewardData
{
    [Answer] public bool result;
}
