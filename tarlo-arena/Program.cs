/*
 * Reads the command line, plays one command against a game that lives in the data folder, and
 * turns the outcome into an exit code. Arguments that cannot be read end it with 2 and the usage
 * text. The duel command is answered before a game is opened here; the other commands run between
 * the opening of ArenaGame and its disposal at the end. Results go to standard output, while usage
 * and errors go to the error stream. The exit code is 0 only if the command did not report failure
 * and the game collected no errors.
 */
using Tarlo.Arena;

const string usage = """
    tarlo-arena days N                                    plays N days and tells about each
    tarlo-arena run [--leave-in-room N]                   plays an adventure, or goes on with the one that was left;
                    [--place ID] [--talent ID]            begins a new one, in that place, with a team that has that talent
    tarlo-arena show --data FOLDER                        shows the save in a folder
    tarlo-arena battles [--mode MODE] [--hand HAND] [--count N]  plays battles and counts how they go; MODE is normal, tower, guide, duel or all; HAND is sensible, strongest, first or chance
    tarlo-arena battle [--mode MODE] [--hand HAND]        tells one battle
    tarlo-arena balance                                   writes the report, from players whom no table was tuned with
    tarlo-arena aims [--days N] [--players N]             plays the first three months; a part of balance
    tarlo-arena hands [--days N] [--players N] [--visits N]  plays each run with several hands; a part of balance, and quick enough to tune with
    tarlo-arena species                                   measures what each species is worth; a part of balance
    tarlo-arena duels                                     measures how long duels take; a part of balance
    tarlo-arena duel [--count N] [--spoil-one]            lets two processes duel and compares them after each operation
    All take --seed S and --data FOLDER. With --until-killed, a player's day or run is shown at its end and the game stays open until it is killed.
    """;

// A null result stands for arguments that make no command, so past this point the arguments are
// there to use.
if (ArenaArguments.read(args) is not { } arguments)
{
    Console.Error.WriteLine(usage);
    return 2;
}
// Returns before the game is built, so this process holds none of its own while the two sides
// play.
if (arguments.command == "duel")
    return DuelCommand.play(arguments.count, arguments.seed, arguments.spoilsOne, Console.Out) ? 0 : 1;

using var game = new ArenaGame(arguments.data, arguments.seed);
bool isFine = true;
switch (arguments.command)
{
    case "days": DaysCommand.play(game, arguments.count, Console.Out); break;
    case "run": isFine = RunCommand.play(game, arguments.leaveInRoom, arguments.place, arguments.talent, Console.Out); break;
    case "battles": isFine = BattlesCommand.play(game, arguments.mode, arguments.count, arguments.seed, arguments.hand, Console.Out); break;
    case "balance": BalanceCommand.play(game, arguments.seed, Console.Out); break;
    case "hands":
        HandsBalance.write(arguments.seed, orElse(arguments.players, HandsBalance.PLAYERS), orElse(arguments.days, HandsBalance.DAYS), new Habits(arguments.visits), Console.Out);
        break;
    case "aims": AimsBalance.write(arguments.seed, orElse(arguments.players, AimsBalance.PLAYERS), orElse(arguments.days, AimsBalance.DAYS), Console.Out); break;
    case "player": PlayerPlan.play(game, arguments.plan, Console.Out); break;
    case "duels": DuelBalance.write(arguments.seed, Console.Out); break;
    case "species": SpeciesBalance.write(Console.Out); break;
    case "battle": BattleCommand.play(arguments.mode, arguments.seed, arguments.hand, Console.Out); break;
    case "duel-peer":
        // The peer talks through standard input and output, so warnings must go to the error
        // stream or they would mix with what the other side reads.
        game.onWarning = Console.Error.WriteLine;
        DuelPeer.run(arguments.isRoomOwner, Console.In, Console.Out);
        break;
    default: SaveReport.write(Console.Out); break;
}
if (arguments.isUntilKilled)
    game.stayOpen(Console.Out);
foreach (string error in game.errors)
    Console.Error.WriteLine("ERROR " + error);
return isFine && game.errors.Count == 0 ? 0 : 1;

// Zero or less counts as not asked: orElse(0, 9) gives 9, orElse(4, 9) gives 4.
static int orElse(int asked, int usual) => asked > 0 ? asked : usual;
