namespace TarloData;

[SysEventData(10039)]
public partial class EventRemoveDispatchSpriteData;
