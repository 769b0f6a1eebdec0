namespace TarloData;

/// <summary>A sprite leaves its dispatch. Nothing sends it.</summary>
[SysEventData(10039)]
public partial class EventRemoveDispatchSpriteData;
