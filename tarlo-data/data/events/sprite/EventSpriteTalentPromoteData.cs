namespace TarloData;

/// <summary>Asks to raise one talent of a sprite by one level (break-through).</summary>
[SysEventData(10064)]
public partial class EventSpriteTalentPromoteData
{
    public TalentInfoData? infoData;
    public SpriteData? spriteData;
}
