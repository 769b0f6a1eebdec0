using System.Runtime.CompilerServices;
using Tarlo.Host;

namespace Tarlo.Tests;

/// <summary>All tests run on a machine without a window, with a data folder of its own.</summary>
internal static class TestHost
{
    [ModuleInitializer]
    internal static void start()
    {
        var host = new HeadlessMachine(console: new HostConsole(TextWriter.Null, TextWriter.Null));
        AppDomain.CurrentDomain.ProcessExit += (_, _) => host.Dispose();
    }
}
