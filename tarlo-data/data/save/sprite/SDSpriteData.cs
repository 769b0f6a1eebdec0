namespace TarloData;

[JsonRecord]
public partial class SDSpriteData : BaseSaveData
{
    /// <summary>Every sprite that the player owns, by its serial id.</summary>
    public SMap<long, SpriteData> spriteData = new();
    /// <summary>Their ids in the order in which they came.</summary>
    public SList<long> spriteSerialIdList = new();
    public long selectSpriteSerialId;
    /// <summary>The seed of each element's draws; slot 0 stays 0.</summary>
    public uint[] elementSpriteSeed = new uint[GElementType.size];
    /// <summary>For each element, eggs opened since the last sprite of rarity S, SS and SSS.</summary>
    public SList<int[]> spriteEggBaseCountList = new();
}
