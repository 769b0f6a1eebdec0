using Tarlo.Arena;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The tutorial's steps, sprites, monsters and rewards hold each other up.</summary>
public class TutorialTests(RunningGame running) : RulesTest(running)
{
    [Fact]
    public void ANewPlayerPassesTheTutorialByDoingWhatItsStepsAsk()
    {
        for (int seed = 1; seed <= 20; seed++)
        {
            game.beginAnew(seed);
            int battles = 0;
            var run = new TutorialRun(_ => battles++);
            Assert.True(run.play());
            Assert.Equal(3, battles);
            Assert.Equal([101, 102, 201, 202, 203], run.shown.Take(5));
            Assert.Equal([701, 702], run.shown.TakeLast(2));
            Assert.Equal(0, run.fallen);
            // They come once a heavy blow has been stopped, when another can be stepped away from, and after that.
            Assert.Superset(new HashSet<int> { 407, 605, 606 }, run.shown.ToHashSet());
            Assert.DoesNotContain(new[] { 205, 407, 605 }, GuideMoments.isNow);

            // What the battles gave pays for the first steps in town.
            GSpriteInfoConfig first = GSpriteInfoConfig.getG(GConstant.firstOpenEggSpriteId)!;
            Assert.True(ResUtils.isEnough(SpriteSystemUtils.getSpriteUpgradeRes(first, GSpriteLevelUpConfig.getG(1)!)));
            Assert.Equal(EnumResType.eleSpriteEgg, GResConfig.getG(BagSystemUtils.getSortResIdList()[0])!.type);
            Assert.Equal(2, (int)UserSystemUtils.getAdventureLevelData().level);
        }
    }
}
