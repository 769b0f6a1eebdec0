/*
 * Turns the tutorial's constants into two lists whose index is the room number. The fields of
 * GConstant must hold their values before onInit runs, because it reads them once.
 */
namespace TarloData;

/// <summary>The tutorial's rewards and monsters by room. Rooms 0, 1 and 4 have none.</summary>
public class GConstantEx : IConfigEx
{
    /// <summary>Rows [resource, amount].</summary>
    public static readonly SList<int[][]> guideRoomDropList = new();
    public static readonly SList<int[]> guideRoomMonsterIDs = new();

    public void onInit()
    {
        int[][] monsters = GConstant.guideEnemySpriteArr;
        fill(guideRoomDropList, GConstant.guideBattleRoomDrop1, GConstant.guideBattleRoomDrop2, GConstant.guideBattleRoomDrop3);
        fill(guideRoomMonsterIDs, monsters[0], monsters[1], monsters[2]);
    }

    private static void fill<T>(SList<T[]> list, T[] room2, T[] room3, T[] room5)
    {
        // Without this, a second onInit would append six more rooms behind the first six.
        list.clear();
        foreach (T[] room in new[] { [], [], room2, room3, [], room5 })
            list.add(room);
    }
}
