using Microsoft.Xna.Framework.Graphics;
using Tarlo.Desktop;
using Tarlo.Host;
using Tarlo.Toolkit;
using TarloEngine;

if (StartArguments.read(args) is not { } arguments)
{
    Console.Error.WriteLine(StartArguments.usage);
    return 2;
}

Folders standard = Folders.standard(arguments.data);
var folders = new Folders(standard.application, arguments.packages ?? standard.package, standard.data, standard.temporary);
using FileStream? alone = OnePlayer.enter(folders.data);
if (alone == null && arguments.gallery == null)
{
    Console.Error.WriteLine("游戏已在运行");
    return 2;
}

try
{
    using var window = new DesktopWindow(start);
    if (!SystemWindow.hasDisplay)
        throw new NoSuitableGraphicsDeviceException("the system has none");
    window.Run();
    return GameStart.exitCode;
}
catch (Exception e) when (e is NoSuitableGraphicsDeviceException || e.GetType().Name.Contains("Sdl", StringComparison.Ordinal))
{
    Console.Error.WriteLine("no display that the game could open a window on: " + e.Message);
    return 2;
}

Machine start(DesktopWindow window)
{
    Machine machine = new Machine(new MachineSetup
    {
        folders = folders,
        window = window.system,
        sound = SoundDevice.open(),
        facts = new Facts { isDevelopment = arguments.development },
    }).use();
    StageDriver.attach(machine);
    GameStart.run(machine, window, arguments);
    return machine;
}
