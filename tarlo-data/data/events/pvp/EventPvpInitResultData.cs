namespace TarloData;

/// <summary>The online-battle service finished initialising.</summary>
[SysEventData(10030)]
public partial class EventPvpInitResultData
{
    public ResultInfo result;
}
