namespace TarloGame;

/// <summary>The player's button in the upper bar, with a badge for all that waits behind it.</summary>
public partial class ItemAdvExpLogic
{
    private const int _refreshTime = 600_000;

    private int _curTime;

    public override void onShow()
    {
        base.onShow();
        ItemRedPointLogic badge = model.redPointTip.logic;
        badge.addRefreshConditionFunc(AchievementSystemUtils.getAchievementRewadCount);
        badge.addRefreshConditionFunc(SignUtils.getSignTip);
        badge.addRefreshConditionFunc(static () => GameC.nativeSdk.momentCount());
        badge.addRefreshConditionFunc(EmailSystemUtils.getValidEmailCount);
        badge.refreshRed();
        refreshUI();
    }

    /// <summary>A bound account's own picture; without one the game's stays.</summary>
    public void refreshUI()
    {
        if (GPlayer.data?.syncData.nativeUser is { openID.Length: > 0, avator: { Length: > 0 } picture })
            model.iconLoader.picture.iconLoader.url = picture;
    }

    [BindSysEvent]
    private void onBindAccount(EventBindAccountData evt) => refreshUI();

    public override void onUpdate(int delay)
    {
        base.onUpdate(delay);
        if ((_curTime += delay) <= _refreshTime)
            return;
        _curTime = 0;
        model.redPointTip.logic.refreshRed();
    }

    [BindSysEvent]
    private void onFinishAchievement(EventFinishAchievementData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onGetAchievementReward(EventGetAchievementRewardData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onGetAchievementPageReward(EventGetAchievementPageRewardData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onNewDay(EventNewdayData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void getSignReward(EventSignData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onGetEmailReward(EventGetEmailRewardData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onReadEmail(EventReadEmailData evt) => model.redPointTip.logic.refreshRed();

    [BindSysEvent]
    private void onRequsetEmail(EventRequestEmailData evt) => model.redPointTip.logic.refreshRed();
}
