namespace TarloData;

/// <summary>The three rarities that an egg counter leads to.</summary>
public class GRareTypeConfigEx : IConfigEx
{
    /// <summary>Rarity to the number of eggs after which it is certain, rarest first.</summary>
    public static readonly SMap<int, int> rareBaseCount = new();

    /// <summary>Rarity to its place among a player's egg counters.</summary>
    public static readonly SMap<int, int> rareIndex = new();

    public void onInit()
    {
        rareBaseCount.clear();
        rareIndex.clear();
        for (var rare = GRareType.SSS; rare >= GRareType.S; rare--)
            rareBaseCount.put(rare, GRareTypeConfig.getG(rare)!.baseCount);
        for (var rare = GRareType.S; rare <= GRareType.SSS; rare++)
            rareIndex.put(rare, rare - GRareType.S);
    }
}
