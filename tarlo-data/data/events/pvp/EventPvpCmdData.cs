namespace TarloData;

/// <summary>New commands of the opponent have been merged into the queue.</summary>
[SysEventData(10141)]
public partial class EventPvpCmdData;
