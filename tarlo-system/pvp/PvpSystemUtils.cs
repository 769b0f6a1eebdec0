namespace TarloSystem;

/// <summary>Rules of the duels.</summary>
public static partial class PvpSystemUtils
{
    /// <summary>Takes sprites that are gone out of the duelling team.</summary>
    public static void batchRemoveSpriteSerialId(SList<long> serialIds)
    {
        PvpModeData team = GPlayer.data.pvp.pvpBattleData;
        foreach (long id in serialIds)
        {
            team.adventureSpriteSerialIdList.removeObj(id);
            team.rowMap.remove(id);
        }
    }
}
