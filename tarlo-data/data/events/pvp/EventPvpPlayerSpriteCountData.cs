namespace TarloData;

/// <summary>How many sprites a player has chosen for a duel. Nothing sends it.</summary>
[SysEventData(10017)]
public partial class EventPvpPlayerSpriteCountData
{
    public string senderId = "";
    public int spriteCount;
}
