/*
 * Fights 20,000 runs with random teams and writes the win rate of all beside that of each species.
 * BattleSetup.makeRun replaces the player's sprites with a new team, Player.fight plays it, and
 * the outcome goes to the common tally and to one for each member's species.
 */
namespace Tarlo.Arena;

/// <summary>What each species is worth: how often common teams with it win, put together by chance, at places that ask for more.</summary>
internal static class SpeciesBalance
{
    private const int _runs = 20_000, _size = 3, _rare = GRareType.D;
    /// <summary>Of the team and its monsters.</summary>
    private static readonly (int team, int monsters)[] _levels = [(10, 5), (25, 12), (40, 21)];

    public static void write(TextWriter output)
    {
        var species = new Dictionary<int, Tally>();
        var all = new Tally();
        for (int i = 0; i < _runs; i++)
        {
            EventRefreshPlaceData.create().dispatch();
            (int team, int monsters) levels = _levels[i % _levels.Length];
            BattleSetup.makeRun(levels.team, _size, _rare, levels.monsters);
            int[] team = [.. GPlayer.data.sprite.spriteData.Select(sprite => sprite.spriteCfgId)];
            bool isWon = Player.fight(Hand.sensible).isWon;
            all.addRun(isWon);
            foreach (int id in team)
            {
                if (GSpriteInfoConfig.getG(id)!.isOpen == 0)
                    continue;
                if (!species.TryGetValue(id, out Tally? tally))
                    species.Add(id, tally = new Tally());
                // A run counts for each species in its team; with a rarity given, makeRun draws
                // them without repeats, so none gets the same run twice.
                tally.addRun(isWon);
            }
        }
        output.WriteLine($"Large places won by D teams put together by chance: {all.winRate:0} %; with each species, by element:");
        output.WriteLine();
        // Species are grouped by their id without its last two digits: 301 and 317 would both fall
        // under 3.
        foreach (var element in species.OrderBy(entry => entry.Key).GroupBy(entry => entry.Key / 100))
            output.WriteLine("- " + string.Join(", ", element.OrderByDescending(entry => entry.Value.winRate)
                .Select(entry => $"{GSpriteInfoConfig.getG(entry.Key)!.name} {entry.Value.winRate:0}")));
    }
}
