namespace TarloData;

/// <summary>Put the team back on its starting places.</summary>
[SysEventData(10090)]
public partial class EventResetBattlePosData
{
    public Action? over;
}
