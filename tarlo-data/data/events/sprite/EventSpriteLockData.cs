namespace TarloData;

/// <summary>The selected sprite is locked or unlocked against release.</summary>
[SysEventData(10145)]
public partial class EventSpriteLockData
{
    public bool isLock;
}
