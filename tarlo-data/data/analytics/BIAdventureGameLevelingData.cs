/*
 * Carries area and place of an auto-run, with placeSize as a number.
 */
namespace TarloData;

/// <summary>An auto-run was collected.</summary>
[BIData(EnumBI.adventureGameLeveling)]
public partial class BIAdventureGameLevelingData
{
    public int areaId;
    public int areaLevel;
    public int placeSize;
}
