namespace TarloData;

/// <summary>A player's team for the duel. Nothing sends it.</summary>
[SysEventData(10013)]
public partial class EventPvpSpriteData
{
    public string senderId = "";
}
