/*
 * Plays a thousand duels between two sensible hands to see how many rounds they take, then a
 * thousand against each careless hand to see how often the sensible one wins. Each duel is
 * prepared, played and ended before the next begins.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>How long duels take between two players who think, and whether thinking decides them.</summary>
internal static class DuelBalance
{
    private const int _duels = 1000, _short = 25, _long = 60;

    public static void write(int seed, TextWriter output)
    {
        HeadlessBattle[] even = play(Hand.sensible);
        // Sorted, so that positions can be read as shares: index 500 is the middle, and from index
        // 900 on lie the longest hundred.
        int[] rounds = [.. even.Select(duel => duel.rounds).Order()];
        output.WriteLine($"{_duels} duels between two sensible hands:");
        output.WriteLine();
        output.WriteLine($"| Rounds in the middle | Of the longest tenth | Of the longest | Over after {_short} (90 %) | Above {_long} (none) | Open for ever (none) |");
        output.WriteLine("|---|---|---|---|---|---|");
        output.writeRow(
            $"{rounds[_duels / 2]}",
            $"{rounds[_duels * 9 / 10]} or more",
            $"{rounds[^1]}",
            share(rounds.Count(count => count <= _short)),
            $"{rounds.Count(count => count > _long)}",
            $"{even.Count(duel => duel.result == EnumBattleResultState.none)}");
        output.WriteLine();
        IEnumerable<string> won = Hand.careless.Select(other => other.name + " " + share(play(other).Count(duel => duel.result == EnumBattleResultState.win)));
        output.WriteLine("Won by the sensible hand against " + string.Join(", ", won) + ".");

        static string share(int duels) => $"{100.0 * duels / _duels:0} %";

        // Each opponent meets the same run of seeds, from seed to seed + 999, so the win shares
        // can be compared.
        HeadlessBattle[] play(Hand opponent) => [.. Enumerable.Range(seed, _duels).Select(one => playOne(one, opponent))];
    }

    private static HeadlessBattle playOne(int seed, Hand opponent)
    {
        BattleDriver battle = BattleSetup.prepare(EnumBattleModeType.pvp, seed);
        // Units of the player's faction are led by the sensible hand and all others by the
        // opponent, so a win is the sensible hand's.
        var duel = new HeadlessBattle(battle) { chooser = unit => (unit.dyUnitData.faction == EnumUnitFaction.player ? Hand.sensible : opponent).choose(unit) };
        duel.play();
        BattleSetup.end(battle);
        return duel;
    }
}
