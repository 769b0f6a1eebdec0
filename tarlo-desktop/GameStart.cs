using Tarlo.Host;
using Tarlo.Toolkit;
using TarloEngine;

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
        StartPanel.show("内容已就绪", "退出", machine.quit);
        if (arguments.untilShown is { } wanted)
            window.afterFrame = () =>
            {
                if (!Hand.sees(wanted))
                    return;
                window.shoot(arguments.shot!);
                machine.quit();
            };
    }
}
