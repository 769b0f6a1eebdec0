namespace Tarlo.Host;

/// <summary>
/// A machine without a window, moved by its owner: its clock stands still between the frames, and files are read at once,
/// so that every run is the same.
/// </summary>
public sealed class HeadlessMachine : IDisposable
{
    /// <summary>Length of a frame when nothing else is asked for.</summary>
    public const int FRAME = 16;

    private readonly string? _ownFolder;

    public Machine machine { get; }
    public SteppedClock clock { get; }
    public NoWindow window { get; } = new();

    /// <summary>Makes it the current machine.</summary>
    /// <param name="dataFolder">The player's folder; null takes an empty one that goes with the machine.</param>
    /// <param name="packageFolder">What was shipped; null takes the program's own.</param>
    public HeadlessMachine(string? dataFolder = null, string? packageFolder = null, DateTime? start = null, Facts? facts = null, HostConsole? console = null, bool waitsForReplies = false,
        ISoundOutput? sound = null)
    {
        if (dataFolder == null)
            dataFolder = _ownFolder = Directory.CreateTempSubdirectory("vaultkin").FullName;
        clock = new SteppedClock(start ?? new DateTime(2026, 1, 1, 0, 0, 0, DateTimeKind.Utc));
        string program = AppContext.BaseDirectory;
        machine = new Machine(new MachineSetup
        {
            clock = clock,
            window = window,
            facts = facts,
            console = console,
            sound = sound,
            readsAtOnce = true,
            waitsForReplies = waitsForReplies,
            folders = new Folders(program, packageFolder ?? Path.Combine(program, "package"), dataFolder, Path.GetTempPath()),
        }).use();
    }

    /// <summary>Lets time pass, then one frame.</summary>
    public void frame(int milliseconds = FRAME)
    {
        clock.advance(milliseconds);
        machine.frame();
    }

    /// <summary>Lets time pass in frames of the usual length.</summary>
    public void run(int milliseconds)
    {
        for (; milliseconds > 0; milliseconds -= FRAME)
            frame(Math.Min(milliseconds, FRAME));
    }

    /// <summary>Frames until something is so; false when it isn't within that time.</summary>
    public bool runUntil(Func<bool> condition, int milliseconds = 10_000)
    {
        for (; milliseconds > 0 && !condition(); milliseconds -= FRAME)
            frame();
        return condition();
    }

    public void Dispose()
    {
        machine.end();
        if (_ownFolder != null && Directory.Exists(_ownFolder))
            Directory.Delete(_ownFolder, true);
    }
}
