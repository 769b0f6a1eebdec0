namespace TarloData;

/// <summary>What each floor of the tower allows and asks for.</summary>
public class GTowerConfigEx : IConfigEx
{
    /// <summary>Floor to the level that areas may reach once it is won.</summary>
    public static readonly IntIntMap towerAreaLevelDict = new();

    /// <summary>Floor to the trained sprites it calls for, where it calls for any.</summary>
    public static readonly SMap<int, int> spriteCountLimitSMap = new();

    public void onInit()
    {
        towerAreaLevelDict.clear();
        spriteCountLimitSMap.clear();
        if (GTowerConfig.getGDic() is not { } floors)
            return;
        int level = GConstant.baseAreaLevelLimit;
        foreach (int floor in floors.getSortedKeyList())
        {
            var row = floors.get(floor)!;
            level = Math.Max(level, row.maxAreaLevel);
            towerAreaLevelDict.put(floor, level);
            if (row.spriteNum > 0)
                spriteCountLimitSMap.put(floor, row.spriteNum);
        }
    }
}
