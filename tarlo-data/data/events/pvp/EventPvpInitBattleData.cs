namespace TarloData;

/// <summary>A duel's battle is set up. Nothing sends it.</summary>
[SysEventData(10009)]
public partial class EventPvpInitBattleData
{
    public int type = 1;
}
