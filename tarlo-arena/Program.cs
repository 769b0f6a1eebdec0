using Tarlo.Arena;

const string usage = """
    tarlo-arena days N [--seed S] [--data FOLDER]               plays N days and tells about each
    tarlo-arena run [--leave-in-room N] [--seed S] [--data FOLDER]  plays an adventure, or goes on with the one that was left
    tarlo-arena show --data FOLDER                              shows the save in a folder
    """;

string command = args.Length == 0 ? "" : args[0];
int days = command == "days" && args.Length > 1 && int.TryParse(args[1], out int number) ? number : 0;
var options = new Dictionary<string, string>();
for (int i = days > 0 ? 2 : 1; i + 1 < args.Length; i += 2)
    options[args[i]] = args[i + 1];
if (command is not ("days" or "run" or "show") || command == "days" && days < 1 || !int.TryParse(options.GetValueOrDefault("--seed", "1"), out int seed)
    || !int.TryParse(options.GetValueOrDefault("--leave-in-room", "0"), out int room) || options.Keys.Any(name => name is not ("--seed" or "--data" or "--leave-in-room")))
{
    Console.Error.WriteLine(usage);
    return 2;
}

using var game = new ArenaGame(options.GetValueOrDefault("--data"), seed);
switch (command)
{
    case "days": DaysCommand.play(game, days, Console.Out); break;
    case "run": RunCommand.play(room, Console.Out); break;
    default: SaveReport.write(Console.Out); break;
}
foreach (string error in game.errors)
    Console.Error.WriteLine("ERROR " + error);
return game.errors.Count == 0 ? 0 : 1;
