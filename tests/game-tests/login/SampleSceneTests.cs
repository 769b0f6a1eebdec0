/*
 * Opens the sample scene in a running game and sends it an event, to see that the scene's
 * listeners answer in their order.
 */
using TarloGame;

namespace Tarlo.Tests;

public sealed class SampleSceneTests : IDisposable
{
    private readonly string _data = Directory.CreateTempSubdirectory("sample").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void TheSampleSceneHoldsTheEventThatItHears()
    {
        using RunningGame game = new RunningGame(_data).enter();
        SampleScene.open();
        game.waitFor(() => GameC.scene.getScene()?.isInit() == true);
        Assert.Contains("=", ((SampleScene)GameC.scene.getScene()!).texts);

        // Stays null until the dispatch calls back, which is what the wait looks for. The text
        // then shows that LoginSystem finished before SampleScene did.
        string? told = null;
        EventEnterGameData evt = EventEnterGameData.create();
        evt.dispatch(() => told = evt.info);
        game.waitFor(() => told != null);
        Assert.Equal("LoginSystem finish!\nSampleScene finish!\n", told);
        Assert.Empty(game.errors);
    }
}
