namespace TarloData;

/// <summary>The player entered the game. Nothing sends it.</summary>
[SysEventData(10035)]
public partial class EventEnterGameData
{
    public string info = "";
}
