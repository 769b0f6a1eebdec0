namespace Tarlo.Host;

/// <summary>
/// The machine that the game runs on, with a window or without. A new one replaces all that was registered with the old.
/// Its owner (the window's loop or a test) moves it frame by frame.
/// </summary>
public sealed class Machine
{
    /// <summary>Milliseconds between two fixed steps.</summary>
    public const int FIXED_STEP = 20;

    // After a long stop the fixed steps don't try to catch up with all of it.
    private const int _maxFixedSteps = 10;

    private static Machine? _current;

    // Kept, so that a frame makes no garbage.
    private readonly Action _takeInput, _stepStage;
    private long _elapsed;
    private long _lastFrame;
    private long _fixedTime;
    private bool _paused;
    private bool _focused = true;
    private bool _quitNoticed;

    public static Machine current => _current ??= new Machine(new MachineSetup());

    public Facts facts { get; }
    public Folders folders { get; }
    public Clock clock { get; }
    public HostConsole console { get; }
    public IWindow window { get; }
    public ISoundOutput sound { get; }
    public Preferences preferences { get; }
    public DeviceId device { get; }
    public InputState input { get; } = new();
    public SceneTree scene { get; }
    public BundleShelf bundles { get; }

    /// <summary>Pointer events of the native interface.</summary>
    public NativePointer pointer { get; } = new();

    /// <summary>The landscape around the scene; replaceable.</summary>
    public IWorld world { get; set; } = new EmptyWorld();

    /// <summary>Local files are read at the moment they are asked for, so that a test needs no waiting for threads.</summary>
    public bool readsAtOnce { get; }

    /// <summary>The same for answers of web services.</summary>
    public bool waitsForReplies { get; }

    /// <summary>The interface that gets the frame's input and time.</summary>
    public IFrameStage? stage { get; set; }

    /// <summary>Frames a second that the window aims at.</summary>
    public int targetFrameRate { get; set; } = 60;

    /// <summary>Speed of what follows the machine's time instead of the clock's.</summary>
    public float timeScale { get; set; } = 1;

    /// <summary>Somebody asked for the end; the window's loop closes after this frame.</summary>
    public bool quitRequested { get; private set; }

    /// <summary>The end has run: quit notice given, root objects destroyed.</summary>
    public bool ended { get; private set; }

    public Machine(MachineSetup setup)
    {
        facts = setup.facts ?? new Facts();
        clock = setup.clock ?? new SystemClock();
        console = setup.console ?? new HostConsole();
        window = setup.window ?? new NoWindow();
        sound = setup.sound ?? new SilentOutput();
        readsAtOnce = setup.readsAtOnce;
        waitsForReplies = setup.waitsForReplies;
        folders = setup.folders ?? Folders.standard();
        preferences = new Preferences(folders.data + "/preferences.json");
        device = new DeviceId(folders.data, preferences);
        scene = new SceneTree(this);
        bundles = new BundleShelf(this);
        _lastFrame = clock.milliseconds;
        _takeInput = () =>
        {
            // What lies in front has the first word.
            pointer.step(input);
            stage?.takeInput(input);
        };
        _stepStage = () => stage?.step(_elapsed);
    }

    /// <summary>Makes this the machine that everything runs on.</summary>
    public Machine use() => _current = this;

    /// <summary>One frame, with the time that the clock says has passed. The input must have been fed before.</summary>
    public void frame()
    {
        if (ended)
            return;
        long now = clock.milliseconds;
        long elapsed = now - _lastFrame;
        _lastFrame = now;
        _elapsed = elapsed;

        input.beginFrame();
        Guard.run(_takeInput);
        fixedSteps(elapsed);
        bundles.step();
        scene.update();
        Guard.run(_stepStage);
        input.endFrame();
        if (quitRequested)
            end();
    }

    /// <summary>Minimised (true) or restored. A window that only loses its focus isn't paused.</summary>
    public void setPaused(bool paused)
    {
        if (paused == _paused || ended)
            return;
        _paused = paused;
        scene.tell(paused ? static component => component.onPause(true) : static component => component.onPause(false));
    }

    public void setFocused(bool focused)
    {
        if (focused == _focused || ended)
            return;
        _focused = focused;
        if (!focused)
            input.releaseAll();
        scene.tell(focused ? static component => component.onFocus(true) : static component => component.onFocus(false));
    }

    /// <summary>Asks for the end: the frame under way is finished first.</summary>
    public void quit() => quitRequested = true;

    /// <summary>The one road to the end, whoever asked for it: quit notice, then the root objects go. Runs once.</summary>
    public void end()
    {
        quitRequested = true;
        if (_quitNoticed)
            return;
        _quitNoticed = true;
        scene.tell(component => component.onQuit());
        scene.destroyAll();
        bundles.end();
        ended = true;
    }

    /// <summary>Opens an address in the browser. Only absolute http and https pass: other texts could start programs.</summary>
    public bool openUrl(string? address)
    {
        if (!Transfer.isWebAddress(address, out var uri))
        {
            console.error("not a web address: " + address);
            return false;
        }
        window.openUrl(uri);
        return true;
    }

    private void fixedSteps(long elapsed)
    {
        _fixedTime = Math.Min(_fixedTime + elapsed, _maxFixedSteps * FIXED_STEP);
        for (; _fixedTime >= FIXED_STEP; _fixedTime -= FIXED_STEP)
            scene.tell(static component => component.fixedUpdate());
    }
}

/// <summary>The parts of a machine; what is left out is the plain one without a window.</summary>
public sealed class MachineSetup
{
    public Facts? facts { get; init; }
    public Folders? folders { get; init; }
    public Clock? clock { get; init; }
    public HostConsole? console { get; init; }
    public IWindow? window { get; init; }
    public ISoundOutput? sound { get; init; }
    public bool readsAtOnce { get; init; }
    public bool waitsForReplies { get; init; }
}
