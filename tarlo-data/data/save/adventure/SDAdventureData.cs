namespace TarloData;

/// <summary>The world map, the running adventure or tower run, and the auto-run.</summary>
[JsonRecord]
public partial class SDAdventureData : BaseSaveData
{
    /// <summary>By area id, which is also the element that lives there.</summary>
    public SMap<int, AdventureAreaData> areaData = null!;
    /// <summary>The places offered on the map now, by place id.</summary>
    public SMap<int, AdventurePlaceData> placeData = null!;
    /// <summary>The running adventure; also holds the team chosen for the next one.</summary>
    public AreaBattleData curAreaBattleData = null!;
    /// <summary>The running tower run, or null.</summary>
    public TowerModeData? towerBattleData;
    /// <summary>For each tower room, who stood where.</summary>
    public SMap<int, SList<TowerSpriteRoomInfo>> towerRoomSpriteInfoSMap = new();
    public int firstAdv = 1;
    /// <summary>Finished adventures: larger places are offered only after some.</summary>
    public int advNum;
    /// <summary>The tower's floor to be played next.</summary>
    public SafeInt towerLayer = 1;
    /// <summary>Teaching pages that are open, and whether the player has looked at them.</summary>
    public SMap<int, bool> adventureTeachDataMap = new();
    /// <summary>One of <see cref="EnumBattleModeType"/>.</summary>
    public int battleMode;
    public bool firstWin;
    public AdventureGameLeveling gameLevelingData = new();
}
