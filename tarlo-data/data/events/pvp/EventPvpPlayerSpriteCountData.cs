namespace TarloData;

[SysEventData(10017)]
public partial class EventPvpPlayerSpriteCountData
{
    public string senderId = "";
    public int spriteCount;
}
