using Tarlo.Tests;

// Shows what only a process of its own can: how it ends, what survives its death, and that two of them do the same.
string mode = args.ElementAtOrDefault(0) ?? "";
string folder = args.ElementAtOrDefault(1) ?? Directory.CreateTempSubdirectory("process-check").FullName;
switch (mode)
{
    case "exit":
        ExitCheck.run(folder);
        return 0;
    case "save-loop":
        SaveLoop.run(folder);
        return 0;
    case "order":
        OrderCheck.run();
        return 0;
    default:
        Console.Error.WriteLine("process-check exit|save-loop|order [folder]");
        return 1;
}
