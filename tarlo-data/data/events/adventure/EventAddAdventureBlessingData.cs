namespace TarloData;

/// <summary>The player has chosen a blessing in the blessing room of a normal or guide run.</summary>
[SysEventData(10001)]
public partial class EventAddAdventureBlessingData
{
    public AdventureBlessingData? blessingData;
}
