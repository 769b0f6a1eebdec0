using TarloEngine;

namespace Tarlo.Tests;

/// <summary>Prints everything whose order both sides of a duel must share.</summary>
internal static class OrderCheck
{
    private sealed class Item : PoolObject;

    public static void run()
    {
        var texts = new SMap<string, int>();
        var objects = new SMap<Item, int>();
        var set = new SSet<Item>();
        for (int i = 0; i < 500; i++)
        {
            texts.put("精灵" + i, i);
            var item = new Item();
            objects.put(item, i);
            set.add(item);
            if (i % 3 == 0)
                set.remove(item);
        }
        Console.WriteLine(string.Join(' ', texts));
        Console.WriteLine(string.Join(' ', objects));
        Console.WriteLine(string.Join(' ', set.Select(objects.get)));

        // The turn order of a duel: the comparison draws from the shared seed.
        uint seed = 12345;
        var list = new SList<int>();
        for (int i = 0; i < 100; i++)
            list.add(i);
        list.sort((a, b) => a % 7 != b % 7 ? (a % 7).CompareTo(b % 7) : LGCRandom.random(0, 3, ref seed) - 1);
        Console.WriteLine(string.Join(' ', list) + " seed " + seed);
    }
}
