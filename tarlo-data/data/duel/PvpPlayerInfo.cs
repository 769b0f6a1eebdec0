namespace TarloData;

public class PvpPlayerInfo
{
    public string? id;
    public string? name;
    /// <summary>Address of the player's picture.</summary>
    public string? avatar;
    public PvpPlayerCustomProfile? profile;
    public int customPlayerStatus;
    public int commonNetworkState;
    public int relayNetworkState;
}
