/*
 * Reads the arguments, claims the player's folder, runs the game in a window and turns the way it
 * ends into an exit code. The folder is claimed before the window is made and held in running
 * until the program ends, so the mark is let go after the window is gone. Bad arguments, or a
 * picture run without a display, end with 2; other exceptions from the window end with 1.
 */
using Microsoft.Xna.Framework.Graphics;
using Tarlo.Desktop;
using Tarlo.Host;

if (StartArguments.read(args) is not { } arguments)
{
    Console.Error.WriteLine(StartArguments.usage);
    return 2;
}
if (arguments.development && !DeveloperFolders.isInRepository)
{
    Console.Error.WriteLine("--development works only inside the repository: it reads what is packed there");
    return 2;
}

SystemMemory.returnLargeBlocks();
Folders folders;
FileStream? alone;
try
{
    folders = DeveloperFolders.choose(arguments);
    alone = OnePlayer.enter(folders.data);
}
catch (Exception e) when (e is IOException or UnauthorizedAccessException)
{
    return SystemWindow.refuse("无法使用存档文件夹：" + e.Message);
}
// The gallery may run beside an open game, so a missing mark stops only the game.
if (alone == null && arguments.gallery == null)
{
    return SystemWindow.refuse("游戏已在运行");
}

using FileStream? running = alone;
try
{
    using var window = new DesktopWindow(window => GameStart.open(window, folders, arguments));
    if (!SystemWindow.hasDisplay)
        throw new NoSuitableGraphicsDeviceException("the system has none");
    window.Run();
    return GameStart.exitCode;
}
catch (Exception e) when (e is NoSuitableGraphicsDeviceException || e.GetType().Name.Contains("Sdl", StringComparison.Ordinal))
{
    Console.Error.WriteLine("no display that the game could open a window on: " + e.Message);
    return arguments.shot == null && arguments.gallery == null ? SystemWindow.refuse("打不开游戏窗口，请更新显卡驱动后再试") : 2;
}
catch (Exception e)
{
    // Whatever broke the window, the game still saves and says goodbye.
    Machine.current.console.error(e);
    Machine.current.end();
    if (arguments.shot == null)
        SystemWindow.refuse("游戏出错，已保存进度并关闭\n" + e.Message);
    return 1;
}

