using TarloEngine;

namespace TarloData;

/// <summary>The tutorial's rewards and monsters by room. Rooms 0, 1 and 4 have none.</summary>
public class GConstantEx : IConfigEx
{
    /// <summary>Rows [resource, amount].</summary>
    public static readonly SList<int[][]> guideRoomDropList = makeList<int[]>(GConstant.guideBattleRoomDrop1, GConstant.guideBattleRoomDrop2, GConstant.guideBattleRoomDrop3);
    public static readonly SList<int[]> guideRoomMonsterIDs = makeList<int>(monstersOf(0), monstersOf(1), monstersOf(2));

    public void onInit()
    {
    }

    private static SList<T[]> makeList<T>(T[] room2, T[] room3, T[] room5)
    {
        var list = new SList<T[]>();
        foreach (T[] room in new[] { [], [], room2, room3, [], room5 })
            list.add(room);
        return list;
    }

    private static int[] monstersOf(int battle) => battle < GConstant.guideEnemySpriteArr.Length ? GConstant.guideEnemySpriteArr[battle] : [];
}
