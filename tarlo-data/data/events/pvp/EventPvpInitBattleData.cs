namespace TarloData;

[SysEventData(10009)]
public partial class EventPvpInitBattleData
{
    public int type = 1;
}
