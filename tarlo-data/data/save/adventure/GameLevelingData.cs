/*
 * Place, size and start time of the auto-run, held by AdventureGameLeveling.
 */
namespace TarloData;

[JsonRecord]
public partial class GameLevelingData
{
    public int placeID;
    public int size;
    public long startTime;
}
