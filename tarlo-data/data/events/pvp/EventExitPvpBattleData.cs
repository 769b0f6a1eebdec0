namespace TarloData;

/// <summary>The PvP battle is being left.</summary>
[SysEventData(10146)]
public partial class EventExitPvpBattleData
{
    public bool over;
    public string leavePlayerId = "";
}
