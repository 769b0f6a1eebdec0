namespace TarloSystem;

/// <summary>Achievements and their pages: what is reached, and what is paid out.</summary>
public partial class AchievementSystem : BaseSystem<SDAchievementData>
{
    public override void onInitSystem()
    {
        base.onInitSystem();
        AchievementSystemTypeUtils.onInit();
        AchievementSystemUtils.updateAchievement();
    }

    [BindSysEvent]
    private void onAdventureLevelChangeData(EventAdventureLevelChangeData evt) =>
        AchievementSystemUtils.updateAchievement(GAchievementType.AdventureLevel, [UserSystemUtils.getAdventureLevelData().level]);

    /// <summary>Counts once the bag has really opened the egg.</summary>
    [BindSysEvent]
    private void onOpenSpriteData(EventOpenSpriteEggData evt) => evt.sysHandleOver += () =>
    {
        if (evt.resultSpriteData != null)
            AchievementSystemUtils.updateAchievement(GAchievementType.OpenSpriteEgg, [1]);
    };

    [BindSysEvent]
    private void onGetAchievementReward(EventGetAchievementRewardData evt)
    {
        if (AchievementSystemUtils.getAchievementState(evt.id) != EnumAchievementState.reward)
            return;
        if (sendReward(GAchievementConfig.getG(evt.id)!.reward))
            saveData.achievementGetStateDict.put(evt.id, true);
    }

    [BindSysEvent]
    private void onGetAchievementPageReward(EventGetAchievementPageRewardData evt)
    {
        if (GAchievementTabConfig.getG(evt.pageID) is not { } page || AchievementSystemUtils.getAchievementPageState(evt.pageID) != EnumAchievementState.reward)
            return;
        if (sendReward(page.reward))
            saveData.achievementPageGetStateDict.put(evt.pageID, true);
    }

    private static bool sendReward(int[] reward) =>
        UserSystemUtils.sendReward(UserSystemUtils.createReward(reward[0], reward[1], reward[2]), EnumSendRewardType.achievementReward);
}
