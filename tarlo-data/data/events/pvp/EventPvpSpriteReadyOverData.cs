namespace TarloData;

/// <summary>Both teams of a duel stand. Nothing sends it.</summary>
[SysEventData(10045)]
public partial class EventPvpSpriteReadyOverData;
