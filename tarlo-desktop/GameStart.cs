using Tarlo.Host;
using Tarlo.Service.Host;
using Tarlo.Toolkit;
using TarloEngine;
using TarloGame;

namespace Tarlo.Desktop;

/// <summary>What the window shows first: the game, or one picture for a developer.</summary>
static class GameStart
{
    public static int exitCode { get; private set; }

    public static void run(Machine machine, DesktopWindow window, StartArguments arguments)
    {
        if (arguments.gallery != null)
        {
            exitCode = new Gallery(machine, window, arguments).draw() ? 0 : 2;
            machine.quit();
            return;
        }
        if (arguments is { development: true, show: { } view })
        {
            if (!showView(machine, view))
                return;
        }
        else
            startGame(machine, arguments);
        int framesSeen = 0;
        if (arguments.untilShown is { } wanted)
            window.afterFrame = () =>
            {
                // It has stood for a while: pictures have come, and its entry is over.
                if (!Hand.sees(wanted) || ++framesSeen < 20)
                    return;
                window.shoot(arguments.shot!);
                machine.quit();
            };
    }

    /// <summary>Starts the game as players get it, with its own online service beside it.</summary>
    private static void startGame(Machine machine, StartArguments arguments)
    {
        string content = machine.folders.data + "/cdn";
        SceneObject root = machine.scene.loadStartScene();
        root.add(new StartCheck(() => new GMainApp
        {
            serviceAddress = arguments.service,
            localService = new LocalService(machine.folders.data + "/service", Directory.Exists(content) ? content : null, machine.folders.package + "/setting.json"),
        }.start(root)));
    }

    /// <summary>Opens one screen on a bare framework, to look at it while it is made.</summary>
    private static bool showView(Machine machine, string name)
    {
        if (!GameViews.screens.TryGetValue(name, out Func<Action<bool>?, int>? show))
        {
            Console.Error.WriteLine($"there is no screen \"{name}\"\n" + StartArguments.usage);
            exitCode = 2;
            machine.quit();
            return false;
        }
        TarloSetup.setup(machine.scene.loadStartScene(), null);
        ShippedPackages.loadFonts(machine);
        GameC.player = new Player();
        GameC.fgui = new GFGUIControl();
        GameC.fgui.init();
        SKeyboardControl.keyFunc += (key, isDown) =>
        {
            if (key == KeyCode.Escape && !isDown)
                GameC.fgui.doBack();
        };
        show(null);
        return true;
    }
}
