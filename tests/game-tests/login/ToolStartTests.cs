/*
 * Starts the app with startE, as a tool does, and checks that the tables load and the factory
 * makes its objects although no scene was started.
 */
using Tarlo.Host;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The start that brings up the services for a tool and runs nothing.</summary>
public sealed class ToolStartTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("tool").FullName;

    public void Dispose()
    {
        // Both are static and would otherwise reach the tests that follow.
        TarloSetting.isEditor = false;
        GameC.app = null!;
        Directory.Delete(_data, true);
    }

    [Fact]
    public void AToolHasTheTablesWithoutAScene()
    {
        using var host = new HeadlessMachine(_data, RunningGame.packed, console: new HostConsole(TextWriter.Null, TextWriter.Null));
        using var log = new LogCapture();
        new GMainApp().startE();
        // Does nothing as long as isEditor is false: the flag below stays false, and the same call
        // sets it once isEditor is true.
        GameC.app.initConfigForEditor();
        Assert.False(GameC.app.configInitedForEditor);
        TarloSetting.isEditor = true;
        GameC.app.initConfigForEditor();
        Assert.True(GameC.app.configInitedForEditor);
        Assert.NotEqual("", GConstant.mainMusic);

        GameFactoryControl factory = GameC.factory;
        Assert.All(new object[] { factory.createNatureUIBase(), factory.createViewControl(), factory.createBaseLogic(), factory.createIShowData(), factory.createContainerLogic() }, Assert.NotNull);
        Assert.Empty(log.errors);
    }
}
