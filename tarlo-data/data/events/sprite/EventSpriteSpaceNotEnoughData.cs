namespace TarloData;

/// <summary>The sprite space is full.</summary>
[SysEventData(10129)]
public partial class EventSpriteSpaceNotEnoughData;
