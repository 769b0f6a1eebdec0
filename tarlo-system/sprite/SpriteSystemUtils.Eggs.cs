namespace TarloSystem;

// Each element counts its eggs since the last sprite of rarity S, SS and SSS; past a rarity's limit the next egg holds one.
public static partial class SpriteSystemUtils
{
    private const int _countedRares = 3;

    public static void initSpriteEggBaseCount()
    {
        save.spriteEggBaseCountList.clear();
        for (int element = 0; element < GElementType.size; element++)
            save.spriteEggBaseCountList.add(new int[_countedRares]);
    }

    public static int[] getCurSpriteEggBaseCount(int elementType) => save.spriteEggBaseCountList[elementType];

    public static void addSpriteEggBaseCount(int elementType)
    {
        int[] counts = getCurSpriteEggBaseCount(elementType);
        for (int i = 0; i < counts.Length; i++)
            counts[i]++;
    }

    /// <summary>The rarity that the egg must have, the highest first; 0 when it is free.</summary>
    public static int isGetSpriteEggBaseCount(int elementType)
    {
        int[] counts = getCurSpriteEggBaseCount(elementType);
        for (int rare = GRareType.SSS; rare >= GRareType.S; rare--)
            if (counts[rare - GRareType.S] > GRareTypeConfigEx.rareBaseCount.get(rare))
                return rare;
        return 0;
    }

    public static void resetSpriteEggBaseCount(int elementType, int rare) =>
        getCurSpriteEggBaseCount(elementType)[GRareTypeConfigEx.rareIndex.get(rare)] = 0;
}
