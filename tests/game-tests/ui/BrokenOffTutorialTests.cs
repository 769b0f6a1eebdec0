using TarloGame;

namespace Tarlo.Tests;

/// <summary>The window is closed while the tutorial is on the sprite page.</summary>
public sealed class BrokenOffTutorialTests : IDisposable
{
    private const int _groupsBefore = 8;

    private readonly string _data = Directory.CreateTempSubdirectory("tutorial").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    /// <summary>Above all, nobody pays for the upgrade of step 905 twice.</summary>
    [Theory]
    [InlineData(902)]
    [InlineData(903)]
    [InlineData(904)]
    [InlineData(905)]
    [InlineData(906)]
    public void ItGoesOnWhereItWas(int next)
    {
        using (var game = new RunningGame(_data).enter())
        {
            for (int group = 1; group <= _groupsBefore; group++)
                GuideSystemUtils.closeGuideByGuideKey(group);
            for (int step = 901; step < next; step++)
            {
                Assert.True(GuideSystemUtils.tryEnterGuide(step, null, null));
                EventGuideSetPassedData.create(step).dispatch();
            }
            game.host.run(2000);
        }
        using (var game = new RunningGame(_data).enter())
        {
            TopGuideCompLogic.show(null);
            UISceneLogic.show(null);
            game.waitFor(() => GuideSystemUtils.currGuideID > 0);
            Assert.Equal(next, GuideSystemUtils.currGuideID);
            Assert.Empty(game.errors);
        }
    }
}
