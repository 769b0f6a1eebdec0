namespace TarloData;

[SysEventData(10013)]
public partial class EventPvpSpriteData
{
    public string senderId = "";
}
