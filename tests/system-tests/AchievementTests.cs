namespace Tarlo.Tests;

public class AchievementTests(RunningGame running) : RulesTest(running)
{
    [Fact]
    public void ARewardIsPaidOnceItIsReached()
    {
        GAchievementConfig goal = GAchievementConfigEx.typeGroupDict.get(GAchievementType.TalentBreach)![0];
        AchievementSystemUtils.updateAchievement(goal.type, [goal.num - 1]);
        take();
        Assert.Equal(EnumAchievementState.activie, AchievementSystemUtils.getAchievementState(goal.key));
        AchievementSystemUtils.updateAchievement(goal.type, [1]);
        Assert.Equal(EnumAchievementState.reward, AchievementSystemUtils.getAchievementState(goal.key));
        int before = ResUtils.getCount(goal.reward[1]);
        take();
        take();
        Assert.Equal((EnumAchievementState.finish, before + goal.reward[2]), (AchievementSystemUtils.getAchievementState(goal.key), ResUtils.getCount(goal.reward[1])));

        void take() => EventGetAchievementRewardData.create(goal.key).dispatch();
    }

    [Fact]
    public void APageIsDoneWithItsLastAchievement()
    {
        GAchievementTabConfig page = GAchievementTabConfig.getG(1)!;
        foreach (int id in page.achievementId)
        {
            Assert.Equal(EnumAchievementState.activie, AchievementSystemUtils.getAchievementPageState(1));
            GAchievementConfig goal = GAchievementConfig.getG(id)!;
            save.achievement.achievementTypeDict.get(goal.type)!.progress = Math.Max(goal.num, AchievementSystemUtils.getAchievementProgress(goal.type));
        }
        AchievementSystemUtils.updateAchievement();
        Assert.Equal((EnumAchievementState.reward, page.achievementId.Length), (AchievementSystemUtils.getAchievementPageState(1), save.achievement.achievementPageProgressDict.get(1)));
        EventGetAchievementPageRewardData.create(1).dispatch();
        Assert.Equal(EnumAchievementState.finish, AchievementSystemUtils.getAchievementPageState(1));
    }
}
