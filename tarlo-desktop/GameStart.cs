using System.Diagnostics;
using System.Net;
using Tarlo.Host;
using Tarlo.Service.Host;
using Tarlo.Toolkit;
using TarloEngine;
using TarloGame;

namespace Tarlo.Desktop;

/// <summary>What the window shows first: the game, or one picture for a developer.</summary>
internal static class GameStart
{
    public static int exitCode { get; private set; }

    /// <summary>Makes the machine behind a window, and starts on it what was asked for.</summary>
    public static Machine open(DesktopWindow window, Folders folders, StartArguments arguments)
    {
        Machine machine = new Machine(new MachineSetup
        {
            folders = folders,
            // A gallery makes its own frames, one after the other.
            clock = arguments.gallery == null ? null : new SteppedClock(DateTime.UtcNow),
            readsAtOnce = arguments.gallery != null,
            window = window.system,
            sound = SoundDevice.open(),
            // A player's terminal hears only of what went wrong.
            console = arguments.development || arguments.gallery != null ? null : new HostConsole(TextWriter.Null, Console.Error),
            facts = new Facts { isDevelopment = arguments.development, systemLanguage = SystemWindow.language },
        }).use();
        StageDriver.attach(machine);
        run(machine, window, arguments);
        return machine;
    }

    private static void run(Machine machine, DesktopWindow window, StartArguments arguments)
    {
        if (arguments.gallery != null)
        {
            exitCode = new Gallery(machine, window, arguments).draw() ? 0 : 2;
            machine.quit();
            return;
        }
        LocalService service = makeService(machine, window, arguments);
        // It doesn't belong into pictures.
        GGameMainControl.hasDebugPanel = arguments.shot == null;
        if (arguments is { development: true, show: { } view })
        {
            if (!showView(machine, arguments, service, view))
                return;
        }
        else
        {
            SceneObject root = machine.scene.loadStartScene();
            root.add(new StartCheck(() => startGame(arguments, service, root)));
        }
        int framesSeen = 0;
        var waiting = Stopwatch.StartNew();
        window.afterFrame = () =>
        {
            string? wanted = arguments.taps.Count > 0 ? arguments.taps.Peek() : arguments.untilShown;
            if (wanted != null && waiting.Elapsed.TotalSeconds > 30)
            {
                string hint = Hand.sees(wanted) ? "it is grey, or something lies in front of it, which takes a --tap of its own first"
                    : Stage.find(wanted.Split('/')) != null ? "it is there, but isn't shown now"
                    : "name a screen, or a path of names in its layout, as in UIBattleCenter/goBtn";
                Console.Error.WriteLine($"still waiting for \"{wanted}\": {hint}");
                waiting.Restart();
            }
            // It has stood free for a while: pictures have come, its entry is over, and nothing keeps a tap from it.
            if (wanted == null || !Hand.seesFree(wanted) || ++framesSeen < 20 || arguments.taps.Count > 0 && !Hand.reaches(wanted))
                return;
            framesSeen = 0;
            waiting.Restart();
            if (arguments.taps.TryDequeue(out string? tapped))
            {
                Hand.tap(tapped);
                return;
            }
            window.shoot(arguments.shot!);
            machine.quit();
        };
    }

    /// <summary>Starts the game as players get it, with its own online service beside it.</summary>
    private static void startGame(StartArguments arguments, LocalService service, SceneObject root) =>
        new GMainApp { serviceAddress = arguments.service, localService = service }.start(root);

    /// <summary>
    /// The service comes up while the files are checked; also a start that ends there stops it. Whoever names the address of this very
    /// machine lets his friends duel there.
    /// </summary>
    private static LocalService makeService(Machine machine, DesktopWindow window, StartArguments arguments)
    {
        string content = machine.folders.data + "/cdn";
        IPEndPoint? duelPlace = arguments.service == null ? null : SharedAddress.findOwnPlace(arguments.service);
        var service = new LocalService(machine.folders.data + "/service", Directory.Exists(content) ? content : null, machine.folders.package + "/setting.json", duelPlace);
        service.start();
        window.Disposed += (_, _) => service.stop();
        return service;
    }

    /// <summary>Opens one screen right after the login, to look at it while it is made.</summary>
    private static bool showView(Machine machine, StartArguments arguments, LocalService service, string name)
    {
        NativeSample? sample = Array.Find(NativeSamples.all, sample => name == "native/" + sample.name);
        if (!GameViews.screens.TryGetValue(name, out Func<Action<bool>?, int>? show) && sample == null)
        {
            Console.Error.WriteLine($"there is no screen \"{name}\"\n" + StartArguments.usage);
            exitCode = 2;
            machine.quit();
            return false;
        }
        SceneObject root = machine.scene.loadStartScene();
        if (sample != null)
            root.add(new SampleOverGame(sample));
        else
            GGameMainControl.showLoading = shown => show!(shown);
        startGame(arguments, service, root);
        MainC.save.setString(LocalSaveType.PrivacyAccepted, "true");
        return true;
    }
}
