using TarloEngine;

namespace Tarlo.Desktop;

/// <summary>What was asked for on the command line.</summary>
internal sealed class StartArguments
{
    public const string usage = """
        vaultkin [--data FOLDER] [--service ADDRESS] [--development [--show VIEW] [--tap COMPONENT]…] [--until-shown COMPONENT --shot FILE.png]
        vaultkin gallery PACKAGE[/COMPONENT[@VARIANT]] [--page CONTROLLER=PAGE] [--at TRANSITION:MILLISECONDS] [--all-pages] [--outline] [--packages FOLDER] --out FILE.png
        vaultkin gallery effects[/EFFECT] --out FILE.png
        vaultkin gallery native[/WIDGET] --out FILE.png
        """;

    /// <summary>The player's folder; null is the system's place for it.</summary>
    public string? data { get; private set; }

    /// <summary>Where other players are: a friend's game, this very machine, or a service that runs by itself.</summary>
    public string? service { get; private set; }

    /// <summary>A development run; without it, the game starts as players see it.</summary>
    public bool development { get; private set; }

    /// <summary>The view to open as soon as there is an interface.</summary>
    public string? show { get; private set; }

    /// <summary>Components to tap one after the other, each as soon as it stands.</summary>
    public Queue<string> taps { get; } = new();

    /// <summary>Ends the program once this component stands and its picture is written.</summary>
    public string? untilShown { get; private set; }

    public string? shot { get; private set; }

    /// <summary>What the gallery draws; null starts the game.</summary>
    public string? gallery { get; private set; }

    public List<string> pages { get; } = [];
    public string? at { get; private set; }
    public bool allPages { get; private set; }
    public bool outline { get; private set; }

    /// <summary>The packed files to take instead of the program's own.</summary>
    public string? packages { get; private set; }

    /// <summary>Null when something in them isn't known.</summary>
    public static StartArguments? read(string[] args)
    {
        var read = new StartArguments();
        var rest = new Queue<string>(args);
        if (args.Length > 0 && args[0] == "gallery")
        {
            rest.Dequeue();
            if (!rest.TryDequeue(out string? name))
                return null;
            read.gallery = name;
        }
        while (rest.TryDequeue(out string? name))
        {
            switch (name)
            {
                case "--development": read.development = true; continue;
                case "--all-pages": read.allPages = true; continue;
                case "--outline": read.outline = true; continue;
            }
            if (!rest.TryDequeue(out string? value))
                return null;
            switch (name)
            {
                case "--data": read.data = value; break;
                case "--service": read.service = SharedAddress.complete(value); break;
                case "--show": read.show = value; break;
                case "--tap": read.taps.Enqueue(value); break;
                case "--until-shown": read.untilShown = value; break;
                case "--shot" or "--out": read.shot = value; break;
                case "--page": read.pages.Add(value); break;
                case "--at": read.at = value; break;
                case "--packages": read.packages = value; break;
                default: return null;
            }
        }
        bool isWhole = read.gallery == null ? (read.untilShown == null) == (read.shot == null) : read.shot != null;
        return isWhole ? read : null;
    }
}
