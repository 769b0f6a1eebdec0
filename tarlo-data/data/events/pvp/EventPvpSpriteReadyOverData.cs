namespace TarloData;

[SysEventData(10045)]
public partial class EventPvpSpriteReadyOverData;
