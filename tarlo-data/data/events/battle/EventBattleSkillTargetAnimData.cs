namespace TarloData;

/// <summary>Highlight or un-highlight a skill's targets.</summary>
[SysEventData(10040)]
public partial class EventBattleSkillTargetAnimData
{
    public SList<long> targetSerialIDs = new();
    public int playOrStop;
}
