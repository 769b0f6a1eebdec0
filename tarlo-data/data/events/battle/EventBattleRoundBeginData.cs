namespace TarloData;

/// <summary>A round begins.</summary>
[SysEventData(10025)]
public partial class EventBattleRoundBeginData
{
    public int tick;
    public SList<long> shotSequence = new();
}
