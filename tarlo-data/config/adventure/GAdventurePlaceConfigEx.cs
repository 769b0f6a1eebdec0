/*
 * Keeps the elements of each place without their weights, under the place's key. onInit needs the
 * place table loaded and clears old entries first, so it can run again.
 */
namespace TarloData;

/// <summary>The favoured elements of each place.</summary>
public class GAdventurePlaceConfigEx : IConfigEx
{
    public static readonly SMap<int, SList<int>> placeBlessSMap = new();

    public void onInit()
    {
        placeBlessSMap.clear();
        GAdventurePlaceConfig.getGDic()?.forEachValue(row =>
        {
            var elements = new SList<int>();
            // Pairs [2, 50] and [4, 30] give the list 2, 4.
            foreach (int[] bless in row.blessingWeight)
                elements.add(bless[0]);
            placeBlessSMap.put(row.key, elements);
        });
    }
}
