namespace TarloData;

/// <summary>The monsters of a room, slot by slot.</summary>
[JsonRecord]
public partial class NormalMonsterInfo
{
    public SList<int> monsterIDs = null!;
    /// <summary>Each slot's <c>GEnemyType</c>.</summary>
    public SList<int> enemyTypes = null!;

    public bool isBox => has(GEnemyType.Box);

    public bool isElite => has(GEnemyType.Elite);

    private bool has(int enemyType) => enemyTypes != null && enemyTypes.contains(enemyType);
}
