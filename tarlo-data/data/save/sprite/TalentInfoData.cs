namespace TarloData;

[JsonRecord]
public partial class TalentInfoData : BaseSerialData
{
    public int cfgId;
    public int level = 1;
    /// <summary>The level that the talent was born with.</summary>
    public int bornLevel = 1;

    /// <summary>An equal talent with a serial id of its own.</summary>
    public TalentInfoData deepCopy() => new() { cfgId = cfgId, level = level, bornLevel = bornLevel };
}
