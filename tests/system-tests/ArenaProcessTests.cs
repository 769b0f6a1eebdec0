using System.Diagnostics;

namespace Tarlo.Tests;

/// <summary>What only processes of their own can show: that a killed game keeps its save, and that two players see the same duel.</summary>
public sealed class ArenaProcessTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("arena").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    private Process start(params string[] arguments) => Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "tarlo-arena.dll"), .. arguments])
    {
        RedirectStandardOutput = true,
    })!;

    private string run(params string[] arguments)
    {
        using Process process = start(arguments);
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
        return output;
    }

    [Fact]
    public void AKilledGameGoesOnWhereItStood()
    {
        // Two days bring levels and better sprites; the run is left half-way.
        string before = run("days", "2", "--data", _folder);
        using Process game = start("run", "--leave-in-room", "2", "--data", _folder, "--until-killed");
        string shown = "";
        for (int gaps = 0; gaps < 2;)
        {
            string line = game.StandardOutput.ReadLine() ?? throw new InvalidOperationException("the game has ended by itself");
            if (line == "")
                gaps++;
            else if (gaps == 1)
                shown += line + Environment.NewLine;
        }
        game.Kill();
        game.WaitForExit();
        Assert.Contains("冒险中", shown);
        Assert.DoesNotContain("冒险等级1 ", shown);
        Assert.Equal(0x40 + PlayerData.VERSION, File.ReadAllBytes(_folder + "/player_3/offlinePlayer.bin")[0]);
        Assert.Equal(shown, run("show", "--data", _folder));
    }

    /// <summary>Also when another run was left half-way.</summary>
    [Fact]
    public void ATalentIsTriedWhereOneWants()
    {
        run("run", "--leave-in-room", "2", "--data", _folder);
        run("run", "--place", "102", "--talent", "33", "--leave-in-room", "3", "--data", _folder);
        string[] shown = run("show", "--data", _folder).Split('\n');
        Assert.Contains(shown, static line => line.StartsWith("冒险中：大炉膛", StringComparison.Ordinal));
        Assert.Equal(3, shown.Count(static line => line.Contains("记仇")));
    }

    /// <summary>Each run is played by all hands before its own player plays it, and they don't change where he stands.</summary>
    [Fact]
    public void HandsPlayTheSameRuns()
    {
        string[] small = [.. run("hands", "--days", "1", "--players", "2").Split('\n').First(line => line.StartsWith("| small", StringComparison.Ordinal)).Split('|').Select(cell => cell.Trim())];
        int[] won = [.. small[2..6].Select(cell => int.Parse(cell.Split(' ')[0]))];
        Assert.True(won[0] >= won.Max(), string.Join(' ', won));
        Assert.True(int.Parse(small[6]) > 10);
    }

    [Fact]
    public void TwoPlayersSeeTheSameDuel() => Assert.Contains("双方状态一致", run("duel", "--count", "2"));
}
