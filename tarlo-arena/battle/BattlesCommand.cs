/*
 * Plays a number of battles in one mode or in all of them and writes a line of figures for each
 * mode. playMode prepares, plays and ends one battle after the other and gathers faults with their
 * seeds; play joins the modes' answers into one.
 */
using System.Diagnostics;
using Battle;

namespace Tarlo.Arena;

/// <summary>Plays many battles and counts how they go.</summary>
public static class BattlesCommand
{
    /// <summary>
    /// The keys are the names that --mode takes; BattleCommand looks its mode up here too.
    /// </summary>
    public static readonly Dictionary<string, int> modes = new()
    {
        ["normal"] = EnumBattleModeType.normal, ["tower"] = EnumBattleModeType.tower, ["guide"] = EnumBattleModeType.guide, ["duel"] = EnumBattleModeType.pvp,
    };

    /// <summary>
    /// Limits the lines only; faults beyond it still make the answer false.
    /// </summary>
    private const int _told = 10;

    /// <param name="mode">One of the modes' names, or "all".</param>
    /// <returns>False when a battle wasn't decided or something was logged as an error; how to see it again has been told.</returns>
    internal static bool play(ArenaGame game, string mode, int count, int seed, Hand hand, TextWriter output)
    {
        output.WriteLine("模式      战斗  胜率  未决  平均回合  最长  回合/秒   行动/秒");
        bool isFine = true;
        // The &= doesn't cut short, so the remaining modes are played after a fault too.
        foreach (string name in mode == "all" ? [.. modes.Keys] : new[] { mode })
            isFine &= playMode(game, name, count, seed, hand, output);
        return isFine;
    }

    private static bool playMode(ArenaGame game, string name, int count, int seed, Hand hand, TextWriter output)
    {
        (int wins, int rounds, int longest, int turns) = (0, 0, 0, 0);
        var faulty = new List<(int seed, string fault)>();
        int open = 0;
        var watch = new Stopwatch();
        for (int i = 0; i < count; i++)
        {
            // Each battle has a seed of its own, so that it can be repeated alone: starting from
            // 100, the fourth has 103.
            BattleDriver battle = BattleSetup.prepare(modes[name], seed + i);
            var screen = new HeadlessBattle(battle) { chooser = hand.choose };
            // Times the play alone; preparing and ending would blur the rates.
            watch.Start();
            screen.play();
            watch.Stop();
            BattleSetup.end(battle);
            if (screen.result == EnumBattleResultState.none)
            {
                open++;
                faulty.Add((seed + i, "未分胜负"));
            }
            // Taken after the end, so that errors from preparing and ending go to this seed as
            // well.
            foreach (string error in game.takeErrors())
                faulty.Add((seed + i, error));
            wins += screen.result == EnumBattleResultState.win ? 1 : 0;
            (rounds, longest, turns) = (rounds + screen.rounds, Math.Max(longest, screen.rounds), turns + screen.turns);
        }
        double seconds = watch.Elapsed.TotalSeconds;
        output.WriteLine($"{name,-8}{count,6}{100.0 * wins / count,5:0}%{open,6}{(double)rounds / count,10:0.0}{longest,6}{rounds / seconds,9:0}{turns / seconds,10:0}");
        foreach ((int at, string fault) in faulty.Take(_told))
            output.WriteLine($"    {fault}，重现：battle --mode {name} --hand {hand.name} --seed {at}");
        return faulty.Count == 0;
    }
}
