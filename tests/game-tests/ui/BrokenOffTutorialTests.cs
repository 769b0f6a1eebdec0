using Tarlo.Toolkit;
using TarloGame;

namespace Tarlo.Tests;

/// <summary>The window is closed on the way into the first run, or while the tutorial is on the sprite page.</summary>
public sealed class BrokenOffTutorialTests : IDisposable
{
    private const int _groupsBefore = 8;

    private readonly string _data = Directory.CreateTempSubdirectory("tutorial").FullName;

    public void Dispose() => Directory.Delete(_data, true);

    [Fact]
    public void TheFirstRunFollowsTheStoryAlsoAfterARestart()
    {
        using (RunningGame game = new RunningGame(_data, showsLoading: true).enter())
        {
            game.play("UIGuideOpenScene/continueTips");
            Hand.tap("UIGuideOpenScene/bg");
        }
        using (RunningGame game = new RunningGame(_data, showsLoading: true).enter())
        {
            game.play("UIBattleCenter/commonGroup/goBtn");
            Assert.Equal(EnumBattleModeType.guide, BattleSystemUtils.battleMode);
            Assert.Empty(game.errors);
        }
    }

    /// <summary>Above all, nobody pays for the upgrade of step 905 twice.</summary>
    [Theory]
    [InlineData(902, 902)]
    [InlineData(903, 903)]
    [InlineData(904, 904)]
    [InlineData(905, 905)]
    // The town opens where this one would lead.
    [InlineData(906, 1001)]
    public void ItGoesOnWhereItWas(int brokenOff, int next)
    {
        breakOffBefore(brokenOff);
        using RunningGame game = enterTown();
        payForLevel();
        game.waitFor(() => GuideSystemUtils.currGuideID > 0);
        Assert.Equal(next, GuideSystemUtils.currGuideID);
        game.host.run(1000);
        Assert.Equal(next, GuideSystemUtils.currGuideID);
        Assert.Empty(game.errors);
    }

    /// <summary>The screen doesn't darken over a button that can't be used yet.</summary>
    [Fact]
    public void AStepThatCantBePaidForWaits()
    {
        breakOffBefore(905);
        using RunningGame game = enterTown();
        Assert.False(game.host.runUntil(() => GuideSystemUtils.currGuideID > 0, 3000));
        Assert.True(Hand.sees("UISprite/upgrade/upgradeBtn"));
        payForLevel();
        game.waitFor(() => GuideSystemUtils.currGuideID == 905);
    }

    private void breakOffBefore(int next)
    {
        using RunningGame game = new RunningGame(_data).enter();
        for (int group = 1; group <= _groupsBefore; group++)
            GuideSystemUtils.closeGuideByGuideKey(group);
        for (int step = 901; step < next; step++)
        {
            Assert.True(GuideSystemUtils.tryEnterGuide(step, null, null));
            EventGuideSetPassedData.create(step).dispatch();
        }
        game.host.run(2000);
    }

    /// <summary>The tutorial's run brings this.</summary>
    private static void payForLevel()
    {
        SpriteData sprite = SpriteSystemUtils.getSelectedSprite()!;
        foreach (ResData cost in SpriteSystemUtils.getSpriteUpgradeRes(GSpriteInfoConfig.getG(sprite.spriteCfgId)!, GSpriteLevelUpConfig.getG(sprite.level)!))
            UserSystemUtils.sendReward(UserSystemUtils.createRes(cost.resID, cost.count));
    }

    private RunningGame enterTown()
    {
        RunningGame game = new RunningGame(_data).enter();
        TopGuideCompLogic.show(null);
        UISceneLogic.show(null);
        return game;
    }
}
