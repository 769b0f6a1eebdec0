namespace TarloData;

/// <summary>A player of the present room.</summary>
public class PvpPlayerData
{
    public PvpPlayerInfo? playerInfo;
    public long offlineTime;
}
