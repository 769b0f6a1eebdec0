namespace TarloData;

/// <summary>A game switch on the settings board was toggled.</summary>
[SysEventData(10073)]
public partial class EventSettingSwitchChangeData
{
    public int type;
    public int val;
}
