/*
 * Numbers the elements and maps each but none to its place in lists, from 1 to 5.
 */
namespace TarloData;

/// <summary>Elements.</summary>
public static class SpriteElementType
{
    public const int none = 0;
    public const int flame = 1;
    public const int ice = 2;
    public const int ground = 3;
    public const int nature = 4;
    public const int lightning = 5;

    /// <summary>Place of each element in lists.</summary>
    public static readonly IntIntMap sortEleMap = makeOrder();

    private static IntIntMap makeOrder()
    {
        var order = new IntIntMap();
        order.put(flame, 1);
        order.put(ice, 2);
        // Place and id differ here: ground (3) comes fourth, nature (4) third.
        order.put(ground, 4);
        order.put(nature, 3);
        order.put(lightning, 5);
        return order;
    }
}
