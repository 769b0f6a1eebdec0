namespace TarloData;

/// <summary>The player entered the game.</summary>
[SysEventData(10035)]
public partial class EventEnterGameData
{
    public string info = "";
}
