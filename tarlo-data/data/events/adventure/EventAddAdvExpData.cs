namespace TarloData;

/// <summary>Adventure experience is granted to the player.</summary>
[SysEventData(10096)]
public partial class EventAddAdvExpData
{
    public int exp;
}
