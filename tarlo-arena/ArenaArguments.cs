namespace Tarlo.Arena;

/// <summary>What was asked for on the command line.</summary>
internal sealed class ArenaArguments
{
    private static readonly string[] _commands = ["days", "run", "show", "battles", "battle", "balance", "aims", "hands", "player", "species", "duels", "duel", "duel-peer"];

    public string command { get; private set; } = "";
    /// <summary>Days, battles or duels.</summary>
    public int count { get; private set; } = 100;
    public int seed { get; private set; } = PlayerPlan.TUNING;
    public string? data { get; private set; }
    public int leaveInRoom { get; private set; }
    public int place { get; private set; }
    public int talent { get; private set; }
    public string mode { get; private set; } = "normal";
    /// <summary>Who chooses in single battles.</summary>
    public Hand hand { get; private set; } = Hand.chance;
    public bool spoilsOne { get; private set; }
    public bool isUntilKilled { get; private set; }
    /// <summary>What a player's process is to play.</summary>
    public string plan { get; private set; } = "";
    /// <summary>0 for as many as the command usually takes; players too.</summary>
    public int days { get; private set; }
    public int players { get; private set; }
    /// <summary>A player's in a day.</summary>
    public int visits { get; private set; } = Habits.OFTEN;
    public bool isRoomOwner { get; private set; }

    /// <summary>Null when something in them isn't known.</summary>
    public static ArenaArguments? read(string[] args)
    {
        var rest = new Queue<string>(args);
        if (!rest.TryDequeue(out string? command) || !_commands.Contains(command))
            return null;
        var read = new ArenaArguments { command = command, seed = command == "balance" ? PlayerPlan.REPORT : PlayerPlan.TUNING };
        // Some commands take a value without a name.
        if (command is "days" or "duel-peer" or "player" && !(rest.TryDequeue(out string? value) && read.take(command, value)))
            return null;
        while (rest.TryDequeue(out string? name))
        {
            if (name == "--spoil-one")
                read.spoilsOne = true;
            else if (name == "--until-killed")
                read.isUntilKilled = true;
            else if (!rest.TryDequeue(out string? named) || !read.take(name, named))
                return null;
        }
        return read;
    }

    private bool take(string name, string value)
    {
        bool isNumber = int.TryParse(value, out int number);
        switch (name)
        {
            case "days" or "--count" when number > 0: count = number; return true;
            case "player": plan = value; return true;
            case "--hand" when Hand.find(value) is { } found: hand = found; return true;
            case "--days" when number > 0: days = number; return true;
            case "--players" when number > 0: players = number; return true;
            case "--visits" when number > 0: visits = number; return true;
            case "duel-peer": isRoomOwner = value == "owner"; return true;
            case "--seed" when isNumber: seed = number; return true;
            case "--data": data = value; return true;
            case "--leave-in-room" when isNumber: leaveInRoom = number; return true;
            case "--place" when number > 0: place = number; return true;
            case "--talent" when number > 0: talent = number; return true;
            case "--mode" when value == "all" && command == "battles" || BattlesCommand.modes.ContainsKey(value): mode = value; return true;
            default: return false;
        }
    }
}
