/*
 * Prepares a battle from its mode and seed, plays it with BattleText told of each message and
 * round, and closes with the result.
 */
using Battle;

namespace Tarlo.Arena;

/// <summary>Plays one battle and tells it.</summary>
internal static class BattleCommand
{
    /// <summary>
    /// Indexed by the battle's result state.
    /// </summary>
    private static readonly string[] _results = ["未分胜负", "失败", "未分胜负", "胜利"];

    public static void play(string mode, int seed, Hand hand, TextWriter output)
    {
        BattleDriver battle = BattleSetup.prepare(BattlesCommand.modes[mode], seed);
        var text = new BattleText(output);
        var screen = new HeadlessBattle(battle) { chooser = hand.choose, onMessage = text.tell, onRound = round => text.tellRound(round) };
        screen.play();
        output.WriteLine($"\n{_results[screen.result]}，共{screen.rounds}回合");
        BattleSetup.end(battle);
    }
}
