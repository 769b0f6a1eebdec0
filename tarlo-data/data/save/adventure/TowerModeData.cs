namespace TarloData;

/// <summary>The running tower run. Its rooms come in pairs: one to place the team, one to fight.</summary>
[JsonRecord]
public partial class TowerModeData : BaseSaveData
{
    public int roomIndex;
    public SList<AdventureRoomData> adventureRoomList = new();
    /// <summary>The team of each pair of rooms.</summary>
    public SMap<int, SList<AdventureSpriteData>> adventureSpriteDict = new();
    public SMap<long, AdventureSpriteData> curRoomMonsterSpriteDatas = new();
    public bool isPass;
    public bool isFail;
}
