using System.Diagnostics;

namespace Tarlo.Arena;

/// <summary>This program once more. The rules know one player only, so several at a time need a process each.</summary>
internal static class ArenaProcess
{
    public static Process start(bool listens, params IEnumerable<string> arguments)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!) { RedirectStandardInput = listens, RedirectStandardOutput = true };
        // Started as "dotnet tarlo-arena.dll", the program is the first argument.
        if (Path.GetFileNameWithoutExtension(start.FileName) == "dotnet")
            start.ArgumentList.Add(Environment.GetCommandLineArgs()[0]);
        foreach (string argument in arguments)
            start.ArgumentList.Add(argument);
        return Process.Start(start)!;
    }
}
