namespace TarloEngine;

/// <summary>Base of the root of the player's save.</summary>
[JsonRecord]
public partial class PlayerBaseSaveData : BaseSaveData
{
    /// <summary>Id of the device that made the save.</summary>
    public string saveDid = "";
    /// <summary>What tells this save from all others.</summary>
    public string saveUuid = "";
    /// <summary>Game time at which the save was made, in milliseconds.</summary>
    public string createTime = "";
    public SyncData syncData = new();
    /// <summary>One of <see cref="EnumRealNameType"/>.</summary>
    public int realNameType;
    /// <summary>Token of the real-name service.</summary>
    public string cid = "";
}
