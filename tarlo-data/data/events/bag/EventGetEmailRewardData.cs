namespace TarloData;

/// <summary>Asks to take the attachments of one mail.</summary>
[SysEventData(10147)]
public partial class EventGetEmailRewardData
{
    public int emailID;
}
