namespace TarloData;

/// <summary>A player unit's life changed in battle.</summary>
[SysEventData(10026)]
public partial class EventBattleUnitHpChangeData
{
    public new long serialID;
    public float curHp;
}
