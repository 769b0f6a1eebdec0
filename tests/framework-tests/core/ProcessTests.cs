/*
 * Starts process-check as a separate dotnet process and judges it by its output, exit code and the
 * files it leaves. The mode argument selects what it does; run waits for a normal end, while the
 * kill test uses start directly and ends the process itself. Processes of one test share a folder,
 * so a later one finds what an earlier one left.
 */
using System.Diagnostics;

namespace Tarlo.Tests;

/// <summary>What only a process of its own can show; see tests/process-check.</summary>
public sealed class ProcessTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("process-tests").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    private Process start(string mode) => Process.Start(new ProcessStartInfo("dotnet", [Path.Combine(AppContext.BaseDirectory, "process-check.dll"), mode, _folder])
    {
        RedirectStandardOutput = true,
        RedirectStandardError = true,
    })!;

    private string run(string mode)
    {
        using Process process = start(mode);
        // Read before waiting: a child that fills the output pipe would block, and WaitForExit
        // would never return.
        string output = process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        Assert.Equal(0, process.ExitCode);
        return output;
    }

    [Fact]
    public void TheLastChangeIsOnDiskWhenTheProcessEnds()
    {
        string output = run("exit");
        Assert.Single(output.Split('\n'), line => line.EndsWith("tarlo exit"));
        Assert.Equal("last", File.ReadAllText(_folder + "/value.txt"));
    }

    [Fact]
    public void AKilledWriterNeverLeavesABrokenFile()
    {
        var random = new Random(1);
        for (int round = 0; round < 12; round++)
        {
            using Process process = start("save-loop");
            // The first line tells what the new process found: nothing in round 0, and afterwards
            // a whole file, although the previous writer was killed.
            Assert.Equal(round == 0 ? "missing" : "whole", process.StandardOutput.ReadLine());
            // Reading one to five lines and then spinning for a random while lets the kill hit the
            // writer at different points.
            for (int writes = random.Next(1, 6); writes > 0; writes--)
                process.StandardOutput.ReadLine();
            Thread.SpinWait(random.Next(1000000));
            process.Kill();
            process.WaitForExit();
        }
    }

    [Fact]
    public void TwoProcessesVisitAndSortAlike()
    {
        string first = run("order");
        // .NET seeds string hashes differently in each process, so an order that rests on them
        // would differ between the two runs.
        Assert.Equal(first, run("order"));
        Assert.Equal(4, first.TrimEnd().Split('\n').Length);
    }
}
