namespace Tarlo.Tests;

public class GuideTests(RunningGame running) : RulesTest(running)
{
    private static (int id, SList<int> steps) anyGroup()
    {
        int id = GGuideConfigEx.guideGroupDict.getSortedMapKeys().First(id => GGuideConfigEx.getGroupSize(id) > 1);
        return (id, GGuideConfigEx.guideGroupDict.get(id)!);
    }

    private static bool trigger(int step) => GuideSystemUtils.tryEnterGuide(step, null, null);

    /// <summary>Answers whether the pass was accepted.</summary>
    private static bool pass(int step)
    {
        bool isAccepted = false;
        var evt = EventGuideSetPassedData.create(step);
        evt.dispatch(() => isAccepted = evt.sysResult);
        return isAccepted;
    }

    [Fact]
    public void AGroupEndsAfterItsSteps()
    {
        (int id, SList<int> steps) = anyGroup();
        Assert.False(pass(steps[0]));
        Assert.False(trigger(steps[1]));
        foreach (int step in steps)
        {
            Assert.False(GuideSystemUtils.isFinishedByGroupID(id));
            Assert.True(trigger(step));
            Assert.True(pass(step));
        }
        Assert.True(GuideSystemUtils.isFinishedByGroupID(id));
        Assert.Equal(steps.size() - 1, save.guide.guideGroupDict.get(id)!.progress);
        Assert.False(trigger(steps[0]));
    }

    /// <summary>A battle may close the group whose step is still on the screen; the next step must find the way free.</summary>
    [Fact]
    public void ARefusedPassFreesTheScreen()
    {
        (int id, SList<int> steps) = anyGroup();
        trigger(steps[0]);
        GuideSystemUtils.currGuideID = steps[0];
        GuideSystemUtils.closeGuideByGuideKey(id);
        pass(steps[0]);
        Assert.Equal(-1, GuideSystemUtils.currGuideID);
    }

    [Fact]
    public void ARunWithTwoIsntTakenForTheTutorials()
    {
        for (int group = 1; group <= EnumGuideGroup.levelUp; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        foreach (long sprite in save.sprite.spriteSerialIdList.Take(2))
            EventAddAdventureSpriteData.create(sprite, EnumBattleModeType.normal, default).dispatch();
        int place = AdventureSystemUtils.getCurAdventurePlaceIdList()[0];
        EventInitAreaBattleData.create(place).dispatch();
        GuideGroup lesson = save.guide.guideGroupDict.get(EnumGuideGroup.firstAdventure)!;
        Assert.Equal(EnumGuideState.end, lesson.state);
        // Older versions left it open.
        lesson.state = EnumGuideState.exec;
        game.goOn(save);
        Assert.Equal((place, 2), (save.adventure.curAreaBattleData.placeID, save.adventure.curAreaBattleData.adventureSpriteSerialIdList.size()));
    }
}
