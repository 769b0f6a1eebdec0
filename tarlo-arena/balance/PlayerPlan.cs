using System.Diagnostics;
using System.Text.Json;

namespace Tarlo.Arena;

/// <summary>A player to be played, in a process of his own: several at a time take all the cores that they may.</summary>
internal sealed record PlayerPlan(int seed, int days, Habits habits)
{
    /// <summary>Tables are tuned with the first seeds. The report's are others, so that it can't be tuned to fit.</summary>
    public const int TUNING = 1, REPORT = 7001;

    private static readonly int _atATime = Math.Clamp(Environment.ProcessorCount / 2, 1, 4);

    /// <summary>Players who only differ in their luck.</summary>
    public static MonthBalance[] playAll(int firstSeed, int players, int days, Habits habits) =>
        [.. Enumerable.Range(firstSeed, players).AsParallel().AsOrdered().WithDegreeOfParallelism(_atATime)
            .WithExecutionMode(ParallelExecutionMode.ForceParallelism).WithMergeOptions(ParallelMergeOptions.FullyBuffered)
            .Select(seed => new PlayerPlan(seed, days, habits).play())];

    private MonthBalance play()
    {
        using Process process = ArenaProcess.start(false, "player", JsonSerializer.Serialize(this));
        string played = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        return process.ExitCode == 0 ? JsonSerializer.Deserialize<MonthBalance>(played)! : throw new InvalidOperationException($"player {seed} has ended with an error");
    }

    /// <summary>The other end: plays and writes down what happened.</summary>
    public static void play(ArenaGame game, string plan, TextWriter output) =>
        output.Write(JsonSerializer.Serialize(MonthBalance.play(game, JsonSerializer.Deserialize<PlayerPlan>(plan)!)));
}
