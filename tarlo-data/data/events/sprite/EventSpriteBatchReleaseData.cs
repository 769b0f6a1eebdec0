namespace TarloData;

/// <summary>Asks to release every eligible sprite of the chosen rarities.</summary>
[SysEventData(10153)]
public partial class EventSpriteBatchReleaseData
{
    public int eleType;
    public IntList? qualityList;
}
