using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>A started framework on a machine of its own, which a test moves frame by frame.</summary>
public sealed class RunningFramework : IDisposable
{
    public readonly HeadlessMachine host;
    public readonly LogCapture log;

    public RunningFramework(DateTime? start = null, string? dataFolder = null, Action? exitRun = null, string? packageFolder = null, bool hasBundles = false, TextWriter? errors = null)
    {
        host = new HeadlessMachine(dataFolder, packageFolder, start, console: new HostConsole(TextWriter.Null, errors ?? TextWriter.Null));
        // A game that ran before in this process may have changed it.
        TarloSetting.localLoadWithOutBundle = !hasBundles;
        TarloSetup.setup(new SceneObject("Main"), exitRun);
        log = new LogCapture();
        host.frame(1);
    }

    public void Dispose()
    {
        host.Dispose();
        log.Dispose();
        // The quit notice of a development run leaves it on.
        TarloSetting.isEditor = false;
    }
}
