namespace TarloData;

/// <summary>The monsters of the current tower room are set.</summary>
[SysEventData(10038)]
public partial class EventTowerCurRoomMonsterInitData
{
    public SList<AdventureSpriteData>? monsterList;
}
