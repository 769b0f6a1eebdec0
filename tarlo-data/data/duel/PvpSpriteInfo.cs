namespace TarloData;

/// <summary>A duelling sprite as plain values: what its text says, before any rule has looked at it.</summary>
public sealed class PvpSpriteInfo
{
    /// <summary>The id in its owner's save.</summary>
    public long saveSerialID;
    public int spriteCfgId;
    public int level;
    public int rare;
    /// <summary>Starting row, 1 to 3.</summary>
    public int row;
    public List<PvpTalentInfo> talents = [];
    public List<PvpStoneData> stones = [];
    public List<int> abilityIds = [];
}

public record struct PvpTalentInfo(int cfgId, int level, int bornLevel);
